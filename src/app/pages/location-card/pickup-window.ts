import { currentTime } from '@app/core/time/current-time';
import { DateTime } from '@app/core/time/date-time';
import { Location, TimeFrame } from '@app/records/location';

/** Today's opening times for pickup: the current period, or else the first one of the restaurant's day. */
export function todaysPickup(
  { pickupHours, utcOffset }: Pick<Location, 'pickupHours' | 'utcOffset'>,
  now = currentTime(),
): TimeFrame | null {
  const today = new DateTime(now, utcOffset);
  return (
    pickupHours?.find((frame) => doesOverlap(frame, now)) ??
    pickupHours?.find(({ start }) => today.isSameDay(start)) ??
    null
  );
}

function doesOverlap({ start, end }: TimeFrame, now: Date): boolean {
  return start <= now && now < end;
}
