import { destinationOf } from './delivery-address';
import { isSent } from './handoff-type';
import { Order } from './order';
import { OrderItem, dishOf } from './order-item';
import { ProviderError } from './provider-error';

/**
 * Guests must only pay for what they have seen. Another tab or the others of a group order have changed the
 * basket since.
 */
export class OrderChanged extends ProviderError {
  constructor(
    readonly now: Order,
    what = 'Your order has changed in the meantime.',
  ) {
    super(`${what} Please check it, and then pay again.`);
  }
}

/**
 * Throws unless both readings have the same products, restaurant, handoff and price. Answers to questions
 * aren't compared, because the payment itself adds the table and may tell the kitchen to wait.
 */
export function expectSameOrder(seen: Order, now: Order): void {
  if (!isSameOrder(seen, now)) throw new OrderChanged(now);
}

export function isSameOrder(seen: Order, now: Order): boolean {
  return JSON.stringify(purchaseOf(seen)) === JSON.stringify(purchaseOf(now)) && isSameTime(seen, now);
}

function purchaseOf({ location, handoffType, deliveryAddress, items, totalCents }: Order) {
  return {
    locationID: location.locationID,
    handoffType,
    // The payment itself can pass on new instructions for the driver.
    destination: isSent(handoffType) && deliveryAddress && destinationOf(deliveryAddress),
    dishes: countDishes(items),
    totalCents,
  };
}

/** Some vendors move a line to the end whenever it changes. */
function countDishes(items: OrderItem[]) {
  const counts = new Map<string, number>();
  for (const item of items) {
    const dish = JSON.stringify(dishOf(item));
    counts.set(dish, (counts.get(dish) ?? 0) + item.quantity);
  }
  return [...counts].sort(([one], [other]) => (one < other ? -1 : 1));
}

/** The earliest time changes with the clock, and so does that of an order for the earliest time. */
function isSameTime(seen: Order, now: Order): boolean {
  const isPlanned = ({ orderReadyTimestamp: time, earliestReadyTimestamp: earliest }: Order) =>
    !!time && !!earliest && time > earliest;
  const [before, after] = [seen, now].map(({ orderReadyTimestamp: time }) => time?.getTime());
  return before === after || (!isPlanned(seen) && !isPlanned(now));
}
