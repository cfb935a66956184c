import { DeliveryStatus } from '@app/records/delivery-status';
import { GroupOrder } from '@app/records/group-order';
import { Order } from '@app/records/order';
import { Product } from '@app/records/product';
import { Reward } from '@app/records/reward';
import { Upsells } from '@app/records/upsells';
import { StateContext } from '@ngxs/store';

export interface OrderStateModel {
  /** The current basket. */
  order: Order | null;
  /** Products offered beside the basket or the product being added, by the vendor or from the menu. */
  upsells: Upsells | { items: Product[] } | null;
  /** The last placed order. */
  previousOrder: Order | null;
  deliveryStatus: (DeliveryStatus & { orderID: string }) | null;
  /** A reward for a product that isn't in the basket yet. It is applied when the guest adds that product. */
  stagedReward: Reward | null;
  currencyCode: 'USD' | 'CAD';
  /** The group order that the guest takes part in. */
  groupOrder: GroupOrder | null;
  /** A group order that the guest may join. */
  invitation: GroupOrder | null;
  /** The start of each day that the basket can be ordered for. */
  availableOrderDays: Date[] | null;
  /** The time slots of one such day. */
  availableOrderTimes: Date[] | null;
  canSupportMultipleRewards: boolean;
}

export const orderDefaults: OrderStateModel = {
  order: null,
  upsells: null,
  previousOrder: null,
  deliveryStatus: null,
  stagedReward: null,
  currencyCode: 'USD',
  groupOrder: null,
  invitation: null,
  availableOrderDays: null,
  availableOrderTimes: null,
  canSupportMultipleRewards: false,
};

export type OrderContext = StateContext<OrderStateModel>;
