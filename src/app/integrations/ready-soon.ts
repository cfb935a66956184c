import { DateTime } from '@app/core/time/date-time';
import { Location } from '@app/records/location';

/** The times of an order that is wanted as soon as possible. */
export function readySoon({ orderLeadTime }: Location) {
  const ready = new DateTime().addMinutes(orderLeadTime ?? 0).instant;
  return { orderReadyTimestamp: ready, earliestReadyTimestamp: ready };
}
