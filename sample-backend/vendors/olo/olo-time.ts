import type { WallTime } from '../../shop/opening-hours';

/** Writes a time as "20261224 17:30". */
export function toOloTime(time: WallTime): string {
  return new Date(time).toISOString().slice(0, 16).replaceAll('-', '').replace('T', ' ');
}

/** Reads "20261224 17:30", or "20261224" as its midnight. Anything else gives NaN. */
export function fromOloTime(text: string): WallTime {
  const [, year, month, day, clock = '00:00'] = /^(\d{4})(\d\d)(\d\d)(?: (\d\d:\d\d))?$/.exec(text) ?? [];
  return Date.parse(`${year}-${month}-${day}T${clock}Z`);
}
