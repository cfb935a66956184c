/** Whether two readings of a basket or group order tell the same. */
export function isSameContent(one: unknown, other: unknown): boolean {
  return contentOf(one) === contentOf(other);
}

/** Leaves out the earliest time, which moves along with the clock. */
function contentOf(record: unknown): string {
  return JSON.stringify(record, (_key, value) => {
    if (!value?.earliestReadyTimestamp) return value;
    const { earliestReadyTimestamp: _, orderReadyTimestamp, ...order } = value;
    return { ...order, orderReadyTimestamp: order.isASAP ? null : orderReadyTimestamp };
  });
}
