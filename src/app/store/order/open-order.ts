import { Order } from '@app/integrations/records/order';
import { OrderProvider } from '@app/integrations/records/providers/order-provider';
import { User } from '@app/integrations/records/user';

export interface Visit {
  /** The brand's ordering vendor. */
  vendor: OrderProvider;
  user: User;
}

export interface OpenOrder extends Visit {
  basket: Order;
}
