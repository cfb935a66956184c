import { currentTime } from '@app/core/time/current-time';
import { Location } from '@app/records/location';

/** The times of an order that is wanted as soon as possible. */
export function readySoon({ orderLeadTime }: Location) {
  const ready = new Date(currentTime().getTime() + (orderLeadTime ?? 0) * 60_000);
  return { orderReadyTimestamp: ready, earliestReadyTimestamp: ready };
}
