import { formatDate } from '@angular/common';
import { currentTime } from './current-time';

const minute = 60_000;
const ordinals = new Intl.PluralRules('en', { type: 'ordinal' });
const ordinalSuffixes: Record<string, string> = { one: 'st', two: 'nd', few: 'rd', other: 'th' };

/**
 * The difference between a restaurant's clock and UTC: in hours ("-5", "5.5"), or in minutes if the number is
 * too large for hours ("-300").
 */
export type UtcOffset = string | number | null | undefined;

/**
 * A moment, as the clock and calendar of a restaurant show it. Without a `utcOffset` they are this device's.
 *
 *     new DateTime(time, location.utcOffset).toTimeLabel()            // the time there
 *     DateTime.from('20260314 18:45', location.utcOffset).instant     // when it is that late there
 */
export class DateTime {
  constructor(
    readonly instant = currentTime(),
    private readonly utcOffset?: UtcOffset,
  ) {}

  /** Reads "20260314 18:45" as vendors write it, and the CMS's "2026-03-14 18:45:00" or "18:45:00", which is today. */
  static from(value: Date | string, utcOffset?: UtcOffset): DateTime {
    if (value instanceof Date) return new DateTime(value, utcOffset);
    const [time, date = new DateTime(currentTime(), utcOffset).format('yyyyMMdd')] = value
      .split(' ')
      .reverse();
    const text = `${date.replace(/^(\d{4})(\d\d)(\d\d)$/, '$1-$2-$3')}T${time}`;
    const ahead = toMilliseconds(utcOffset);
    return new DateTime(new Date(isNaN(ahead) ? text : Date.parse(`${text}Z`) - ahead), utcOffset);
  }

  /** 03/14/2026 */
  toShortDate(): string {
    return this.format('MM/dd/yyyy');
  }

  /** Mar 14th, 2026 */
  toLongDate(): string {
    return this.format(`MMM d'${ordinalSuffixes[ordinals.select(this.shown.getDate())]}', yyyy`);
  }

  /** 03/14 */
  toMonthAndDay(): string {
    return this.format('MM/dd');
  }

  /** 6:45 PM */
  toTimeLabel(): string {
    return this.format('h:mm a');
  }

  /** 18:45 */
  to24HourTime(): string {
    return this.format('HH:mm');
  }

  /** 20260314 18:45 */
  toVendorText(): string {
    return this.format('yyyyMMdd HH:mm');
  }

  /** 2026-03-14 18:45:00 */
  toCmsText(): string {
    return this.format('yyyy-MM-dd HH:mm:ss');
  }

  /** `pattern` is one of Angular's date pipe. */
  format(pattern: string): string {
    return formatDate(this.shown, pattern, 'en-US');
  }

  isSameDay(other: Date): boolean {
    return this.toShortDate() === new DateTime(other, this.utcOffset).toShortDate();
  }

  addMinutes(minutes: number): DateTime {
    return new DateTime(new Date(this.instant.getTime() + minutes * minute), this.utcOffset);
  }

  /** Rounds up to the next full step of the hour, which is always later than this time. The seconds stay. */
  roundUp(step: number): DateTime {
    return this.addMinutes(step - (this.shown.getMinutes() % step));
  }

  /** The moment at which this device's clock shows the same date and time. */
  private get shown(): Date {
    const ahead = toMilliseconds(this.utcOffset);
    if (isNaN(ahead)) return this.instant;
    return new Date(new Date(this.instant.getTime() + ahead).toISOString().slice(0, -1));
  }
}

/** NaN if the offset isn't known. */
function toMilliseconds(utcOffset: UtcOffset): number {
  const offset = parseFloat(`${utcOffset}`);
  return offset * minute * (Math.abs(offset) < 16 ? 60 : 1);
}
