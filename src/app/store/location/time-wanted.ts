import { HandoffType } from '@app/records/handoff-type';
import { Location } from '@app/records/location';

const minute = 60_000;

/** The earliest time for a delivery: now, or when the restaurant next delivers. */
export function calculateTimeWanted(
  { deliveryHours, dispatchHours }: Location,
  handoffType: HandoffType.delivery | HandoffType.dispatch,
  now = new Date(),
): Date {
  const hours = handoffType === HandoffType.delivery ? deliveryHours : dispatchHours;
  const [first, second, third] = hours ?? [];

  if (first && now < first.start) return openingTime(first.start, now);
  if (second && now > first.end && now < second.start) return openingTime(second.start, now);
  if (second && third && wholeMinutes(now) > wholeMinutes(second.end)) return third.start;
  return now;
}

/** If the restaurant opens soon, the kitchen still needs its 45 minutes. */
function openingTime(start: Date, now: Date): Date {
  return new Date(Math.max(start.getTime(), now.getTime() + 45 * minute));
}

function wholeMinutes(time: Date): number {
  return Math.floor(time.getTime() / minute);
}
