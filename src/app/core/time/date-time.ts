import { formatDate } from '@angular/common';

const ordinals = new Intl.PluralRules('en', { type: 'ordinal' });
const ordinalSuffixes: Record<string, string> = { one: 'st', two: 'nd', few: 'rd', other: 'th' };

/** A moment, as the clock and calendar of this device show it. */
export class DateTime {
  constructor(readonly instant = new Date()) {}

  /** Reads "20260314 18:45" as vendors write it, and the CMS's "2026-03-14 18:45:00" or "18:45:00", which is today. */
  static from(value: Date | string): DateTime {
    if (value instanceof Date) return new DateTime(value);
    const [time, date = formatDate(new Date(), 'yyyyMMdd', 'en-US')] = value.split(' ').reverse();
    const isoDate = date.replace(/^(\d{4})(\d\d)(\d\d)$/, '$1-$2-$3');
    return new DateTime(new Date(`${isoDate}T${time}`));
  }

  /** 03/14/2026 */
  toShortDate = () => this.format('MM/dd/yyyy');
  /** Mar 14th, 2026 */
  toLongDate = () => this.format(`MMM d'${ordinalSuffixes[ordinals.select(this.instant.getDate())]}', yyyy`);
  /** 03/14 */
  toMonthAndDay = () => this.format('MM/dd');
  /** 6:45 PM */
  toTimeLabel = () => this.format('h:mm a');
  /** 18:45 */
  to24HourTime = () => this.format('HH:mm');
  /** 20260314 18:45 */
  toVendorText = () => this.format('yyyyMMdd HH:mm');
  /** 2026-03-14 18:45:00 */
  toCmsText = () => this.format('yyyy-MM-dd HH:mm:ss');

  addMinutes(minutes: number): DateTime {
    return new DateTime(new Date(this.instant.getTime() + minutes * 60_000));
  }

  /** The next full step of the hour, always later than this; the seconds stay. */
  roundUp(step: number): DateTime {
    return this.addMinutes(step - (this.instant.getMinutes() % step));
  }

  private format(pattern: string): string {
    return formatDate(this.instant, pattern, 'en-US');
  }
}
