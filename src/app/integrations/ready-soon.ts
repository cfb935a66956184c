import { Location } from '@app/records/location';

/** The times of an order that is wanted as soon as possible. */
export function readySoon({ orderLeadTime }: Location) {
  const ready = new Date(Date.now() + (orderLeadTime ?? 0) * 60_000);
  return { orderReadyTimestamp: ready, earliestReadyTimestamp: ready };
}
