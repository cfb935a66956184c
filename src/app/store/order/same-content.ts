import { isSent } from '@app/records/handoff-type';
import { Order } from '@app/records/order';
import { OrderItem, dishOf } from '@app/records/order-item';

/** Compares two readings of a basket or group order. */
export function isSameContent(one: unknown, other: unknown): boolean {
  return contentOf(one) === contentOf(other);
}

/**
 * Compares only what the guest chose, not what the vendor calculates from it. In a group order the other
 * guests change the lines at any time, so only the guest's own lines count.
 */
export function isSameWish(one: Order, other: Order, nameInGroup: string | null): boolean {
  return isSameContent(wishesOf(one, nameInGroup), wishesOf(other, nameInGroup));
}

function wishesOf(order: Order, nameInGroup: string | null) {
  const { handoffType, deliveryAddress, isASAP, orderReadyTimestamp, tipCents, donationsTotal } = order;
  return {
    locationID: order.location.locationID,
    handoffType,
    // Some vendors keep the address of an order that isn't sent.
    deliveryAddress: isSent(handoffType) && deliveryAddress,
    time: isASAP || orderReadyTimestamp,
    items: order.items
      .filter(({ guestName }) => nameInGroup === null || guestName === nameInGroup)
      .map(lineOf)
      .sort(),
    tipCents,
    donationsTotal,
    coupon: order.appliedCouponCode,
    rewards: order.appliedRewards,
    answers: order.customFields,
  };
}

/** Some vendors put a line at the end, with a new id, whenever it changes or can't be changed. */
function lineOf(item: OrderItem): string {
  return JSON.stringify([item.quantity, item.guestName, item.instructions, dishOf(item)]);
}

/** Leaves out the earliest time, which changes with the clock. */
function contentOf(record: unknown): string {
  return JSON.stringify(record, (_key, value) => {
    if (!value?.earliestReadyTimestamp) return value;
    const { earliestReadyTimestamp: _, orderReadyTimestamp, ...order } = value;
    return { ...order, orderReadyTimestamp: order.isASAP ? null : orderReadyTimestamp };
  });
}
