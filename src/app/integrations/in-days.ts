import { DateTime } from '@app/core/time/date-time';

/** This time of day so many days from now, or ago if the number is negative. */
export function inDays(days: number): Date {
  return new DateTime().addMinutes(days * 24 * 60).instant;
}
