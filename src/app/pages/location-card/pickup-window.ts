import { currentTime } from '@app/core/time/current-time';
import { DateTime } from '@app/core/time/date-time';
import { Location, TimeFrame } from '@app/records/location';

/**
 * Today's opening times for pickup: the current or next period of the restaurant's day. After the last one, the first.
 */
export function todaysPickup(
  { pickupHours, utcOffset }: Pick<Location, 'pickupHours' | 'utcOffset'>,
  now = currentTime(),
): TimeFrame | null {
  const today = new DateTime(now, utcOffset);
  const periods = pickupHours?.filter(({ start }) => today.isSameDay(start)) ?? [];
  return (
    pickupHours?.find((frame) => doesOverlap(frame, now)) ??
    periods.find(({ start }) => now < start) ??
    periods[0] ??
    null
  );
}

function doesOverlap({ start, end }: TimeFrame, now: Date): boolean {
  return start <= now && now < end;
}
