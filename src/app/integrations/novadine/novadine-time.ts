import { currentTime } from '@app/core/time/current-time';
import { DateTime, UtcOffset } from '@app/core/time/date-time';
import { TimeFrame } from '@app/records/location';
import { NovadineHours } from './novadine-store-records';

export const dayMinutes = 24 * 60;
/** A time and its zone: "Z", "GMT", "EST", or how far it is from UTC, as "-05", "-0500" or "-05:00". */
const zonedTime = /^(.+:\d\d)(?:\.\d+)? ?(?:Z|([A-Z]{3})|([+-]\d\d):?(\d\d)?)$/;

/** Reads "2026-12-24 18:45:00", which is a time on the restaurant's clock unless it names a time zone. */
export function fromOrderDateString(text: string, utcOffset?: UtcOffset): Date {
  const [, time, zone = 'GMT', hours = '', minutes = '00'] = zonedTime.exec(text) ?? [];
  if (!time) return DateTime.from(text.replace('T', ' '), utcOffset).instant;

  // Every browser reads "2026/12/24 18:45:00 GMT-0500" and "Thu, 24 Dec 2026 18:45:00 GMT".
  const dayAndTime = time.replace(/^(\d+)-(\d+)-(\d+)[T ]/, '$1/$2/$3 ');
  return new Date(`${dayAndTime} ${zone}${hours && hours + minutes}`);
}

/** Writes a time as "2026-12-24 18:45:00" on the restaurant's clock. */
export function toOrderDateString(time: Date, utcOffset?: UtcOffset): string {
  return new DateTime(time, utcOffset).toCmsText();
}

/** Turns "17:30" into the minutes since midnight. */
export function toMinutes(text?: string | null): number {
  const [hours, minutes = 0] = (text || '0').split(':').map(Number);
  return hours * 60 + minutes;
}

/**
 * The opening times that begin within so many days from this one, on the restaurant's calendar. After
 * midnight, the opening that began the day before may still be running.
 */
export function openingsFrom(
  date: Date,
  days: number,
  hours: NovadineHours[],
  utcOffset?: UtcOffset,
): TimeFrame[] {
  const midnight = startOfDay(date, utcOffset);
  return Array.from({ length: days }, (_, ahead) => midnight.addMinutes(ahead * dayMinutes)).flatMap(
    (day) => {
      const weekday = day.format('EEEE');
      return hours
        .filter(({ display_name }) => display_name === weekday)
        .flatMap(({ start_time, end_time }) => {
          const [start, end] = [start_time, end_time].map(toMinutes);
          if (start === end) return [];
          const closing = end < start ? end + dayMinutes : end;
          return { start: day.addMinutes(start).instant, end: day.addMinutes(closing).instant };
        });
    },
  );
}

/** The opening times of the week that begins today. */
export function generateCalendars(hours: NovadineHours[], utcOffset?: UtcOffset): TimeFrame[] {
  return openingsFrom(currentTime(), 7, hours, utcOffset);
}

export function startOfDay(date: Date, utcOffset?: UtcOffset): DateTime {
  return DateTime.from(`${new DateTime(date, utcOffset).format('yyyyMMdd')} 00:00`, utcOffset);
}
