import { TimeFrame } from '@app/integrations/records/location';

/** When orders can be picked up today: the period under way, else the first one of the day. */
export function todaysPickup(hours: TimeFrame[] | null, now = new Date()): TimeFrame | null {
  return (
    hours?.find((frame) => doesOverlap(frame, now)) ??
    hours?.find(({ start }) => isSameDay(start, now)) ??
    null
  );
}

function doesOverlap({ start, end }: TimeFrame, now: Date): boolean {
  return start <= now && now < end;
}

function isSameDay(one: Date, other: Date): boolean {
  return one.toDateString() === other.toDateString();
}
