import { DateTime } from '@app/core/time/date-time';
import { Order } from '@app/integrations/records/order';

/** Two rows of the grid, so many buttons fit into a window of this width. */
export function collapsedCount(width: number): number {
  if (width > 1200) return 8;
  return width > 768 ? 6 : 4;
}

/** The first ones, or all where the chosen one would be hidden. */
export function shownEntries<T>(entries: T[], isExpanded: boolean, chosen: number, width: number): T[] {
  const count = collapsedCount(width);
  return isExpanded || chosen >= count ? entries : entries.slice(0, count);
}

/** The restaurant can begin right away, and the guest looks at today. */
export function canBeAsap({ location, earliestReadyTimestamp: earliest }: Order, shownDay: Date): boolean {
  if (!location.supportsAsapOrders || !location.isOpen || !earliest) return false;
  const first = new DateTime(earliest, location.utcOffset);
  return first.isSameDay(shownDay) && first.isSameDay(new Date());
}

/** The times to plan ahead for. The earliest one is what "ASAP" stands for. */
export function plannedTimes({ location, earliestReadyTimestamp }: Order, times: Date[]): Date[] {
  if (!location.supportsAdvancedOrders) return [];
  return times.filter((time) => !isSameMinute(time, earliestReadyTimestamp));
}

export function isSameMinute(one: Date, other: Date | null): boolean {
  return !!other && Math.floor(one.getTime() / 60_000) === Math.floor(other.getTime() / 60_000);
}
