import { DateTime } from '@app/core/time/date-time';
import { Location } from '@app/records/location';

/** The part of an order that says it is wanted as soon as possible, and when that is. */
export function readySoon({ orderLeadTime }: Location) {
  const ready = new DateTime().addMinutes(orderLeadTime ?? 0).instant;
  return { isASAP: true, orderReadyTimestamp: ready, earliestReadyTimestamp: ready };
}
