import type { WallTime } from '../../opening-hours';

/** "20261224 17:30" */
export function toOloTime(time: WallTime): string {
  const [date, clock] = new Date(time).toISOString().split('T');
  return `${date.replaceAll('-', '')} ${clock.slice(0, 5)}`;
}

/** Midnight of "20261224". */
export function fromOloDate(date: string): WallTime {
  return Date.parse(date.replace(/^(\d{4})(\d\d)(\d\d)$/, '$1-$2-$3'));
}
