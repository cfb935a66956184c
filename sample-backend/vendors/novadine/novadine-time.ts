/*
 * Converts wall times to text and back, both as if in UTC.
 */
import type { WallTime } from '../../shop/opening-hours';

/** Writes a time as "2026-12-24 17:30:00". */
export function toNovadineTime(time: WallTime): string {
  return new Date(time).toISOString().slice(0, 19).replace('T', ' ');
}

/**
 * Unreadable text gives NaN.
 */
export function fromNovadineTime(text: string): WallTime {
  return Date.parse(`${text.replace(' ', 'T')}Z`);
}
