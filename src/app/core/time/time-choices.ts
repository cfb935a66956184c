import { formatDate } from '@angular/common';
import { TimeFrame } from '@app/records/location';
import { DateTime } from './date-time';

/** One entry of a picker. */
export interface DateTimeOption<T = string> {
  key: string;
  value: T;
}

const slotMinutes = 15;

/** The days on which the opening periods begin. Periods that have ended are left out. */
export function dayChoices(periods: TimeFrame[], now: Date): DateTimeOption<TimeFrame | null>[] {
  const choices = periods
    .filter(({ start, end }) => start >= midnight(now) && minute(now) <= minute(end))
    .map((period) => ({
      key: `${formatDate(period.start, 'M/d', 'en-US')} (${dayName(period, now)})`,
      value: period,
    }));
  return [{ key: 'Select a date', value: null }, ...choices];
}

export function timeChoices(from: DateTime, until: Date): DateTimeOption[] {
  const choices = [{ key: 'Select a time', value: '' }];
  for (let slot = from; minute(slot.instant) < minute(until); slot = slot.addMinutes(slotMinutes)) {
    choices.push({ key: slot.toTimeLabel(), value: slot.instant.toISOString() });
  }
  return choices;
}

export function nextSlot(date: Date): DateTime {
  return new DateTime(date).roundUp(slotMinutes);
}

/** The start of this day, or of a later one. */
export function midnight(date: Date, daysLater = 0): Date {
  return new Date(date.getFullYear(), date.getMonth(), date.getDate() + daysLater);
}

/** If no time is left in a period, it isn't called "Today" any more. */
function dayName({ start, end }: TimeFrame, now: Date): string {
  const isToday = start < midnight(now, 1);
  if (isToday && minute(now) <= minute(end) - slotMinutes) return 'Today';
  if (!isToday && start < midnight(now, 2)) return 'Tomorrow';
  return formatDate(start, 'EEEE', 'en-US');
}

function minute(date: Date): number {
  return Math.floor(date.getTime() / 60_000);
}
