import { currentTime } from '@app/core/time/current-time';
import { DateTime, UtcOffset } from '@app/core/time/date-time';

/** Reads Olo's times, such as "20261224 17:30", which are those of the restaurant's clock. */
export function getDateFromOLODateString(text: string, utcOffset: UtcOffset): Date {
  return DateTime.from(text, utcOffset).instant;
}

export function toOLODateString(date: Date, utcOffset: UtcOffset): string {
  return new DateTime(date, utcOffset).toVendorText();
}

export function toClockParts(date: Date, utcOffset: UtcOffset) {
  const parts = new DateTime(date, utcOffset).format('y M d H m').split(' ');
  const [year, month, day, hour, minute] = parts.map(Number);
  return { year, month, day, hour, minute };
}

/**
 * The whole day at the restaurant or, if it is today, the part that begins in five minutes. Just before midnight its
 * last minute is left.
 */
export function getRestOfDay(date: Date, utcOffset: UtcOffset) {
  const [day] = toOLODateString(date, utcOffset).split(' ');
  const now = new DateTime(currentTime(), utcOffset);
  const [midnight, soon, endtime] = [`${day} 00:00`, now.addMinutes(5).toVendorText(), `${day} 23:59`];
  if (midnight > now.toVendorText()) return { starttime: midnight, endtime };
  return { starttime: soon < endtime ? soon : endtime, endtime };
}
