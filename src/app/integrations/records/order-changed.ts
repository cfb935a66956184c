import { Order } from './order';
import { ProviderError } from './provider-error';

/** Guests pay what they see. Another tab, or the others of a group order, may have changed the basket since. */
export class OrderChanged extends ProviderError {
  constructor(readonly now: Order) {
    super('Your order has changed in the meantime. Please check it, and then pay again.');
  }
}

/**
 * Throws unless the guest gets the same for the same money. The payment itself adds the table, and may have the kitchen
 * wait for the guest, so answers don't count here, and a time only when it is later than the earliest.
 */
export function expectSameOrder(seen: Order, now: Order): void {
  if (JSON.stringify(purchaseOf(seen)) !== JSON.stringify(purchaseOf(now))) throw new OrderChanged(now);
}

function purchaseOf(order: Order) {
  const { location, handoffType, deliveryAddress, items, totalCents } = order;
  const { orderReadyTimestamp: time, earliestReadyTimestamp: earliest } = order;
  return {
    locationID: location.locationID,
    handoffType,
    deliveryAddress,
    time: time && earliest && time > earliest ? time : null,
    items: items.map(({ productID, quantity, options }) => ({ productID, quantity, options })),
    totalCents,
  };
}
