import { Order } from '@app/records/order';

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
  // Some vendors give a line a new id whenever it changes.
  const lines = order.items.map(({ orderItemID: _, ...line }) => line);
  return {
    locationID: order.location.locationID,
    handoffType,
    deliveryAddress,
    time: isASAP || orderReadyTimestamp,
    items: lines.filter(({ guestName }) => nameInGroup === null || guestName === nameInGroup),
    tipCents,
    donationsTotal,
    coupon: order.appliedCouponCode,
    rewards: order.appliedRewards,
    answers: order.customFields,
  };
}

/** Leaves out the earliest time, which changes with the clock. */
function contentOf(record: unknown): string {
  return JSON.stringify(record, (_key, value) => {
    if (!value?.earliestReadyTimestamp) return value;
    const { earliestReadyTimestamp: _, orderReadyTimestamp, ...order } = value;
    return { ...order, orderReadyTimestamp: order.isASAP ? null : orderReadyTimestamp };
  });
}
