/*
 * Requests made for a user carry the vendor along; changes to an order add its basket.
 */
import { Order } from '@app/records/order';
import { OrderProvider } from '@app/records/providers/order-provider';
import { User } from '@app/records/user';

export interface Visit {
  /** The brand's ordering vendor. */
  vendor: OrderProvider;
  user: User;
}

export interface OpenOrder extends Visit {
  basket: Order;
}
