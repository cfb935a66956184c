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
 * wait for the guest, so answers don't count here.
 */
export function expectSameOrder(seen: Order, now: Order): void {
  const isSame = JSON.stringify(purchaseOf(seen)) === JSON.stringify(purchaseOf(now));
  if (!isSame || !isSameTime(seen, now)) throw new OrderChanged(now);
}

function purchaseOf({ location, handoffType, deliveryAddress, items, totalCents }: Order) {
  return {
    locationID: location.locationID,
    handoffType,
    deliveryAddress,
    items: items.map(({ productID, quantity, options }) => ({ productID, quantity, options })),
    totalCents,
  };
}

/** The earliest time moves along with the clock, and orders for it with it. */
function isSameTime(seen: Order, now: Order): boolean {
  const isPlanned = ({ orderReadyTimestamp: time, earliestReadyTimestamp: earliest }: Order) =>
    !!time && !!earliest && time > earliest;
  const [before, after] = [seen, now].map(({ orderReadyTimestamp: time }) => time?.getTime());
  return before === after || (!isPlanned(seen) && !isPlanned(now));
}
