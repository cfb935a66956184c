import type { Restaurant } from '../brand';

/**
 * A time on the restaurant's clock, in milliseconds since 1970-01-01 00:00 on the same clock. Read its parts
 * with the UTC methods of `Date`.
 */
export type WallTime = number;

interface Opening {
  start: WallTime;
  end: WallTime;
}

export const minute = 60_000;
export const day = 24 * 60 * minute;

export function wallTimeNow(restaurant: Restaurant): WallTime {
  return Date.now() + utcOffsetOf(restaurant) * 60 * minute;
}

/** In hours. It changes in the nights in which summer time begins and ends. */
export function utcOffsetOf(restaurant: Restaurant): number {
  return parseInt(zoneOf(restaurant));
}

/** Such as "-05:00". */
export function zoneOf({ timeZone }: Restaurant): string {
  return new Date().toLocaleString('en', { timeZone, timeZoneName: 'longOffset' }).slice(-6);
}

/** The opening times that begin on the days from `from` to `to`. */
export function openings(restaurant: Restaurant, from: WallTime, to: WallTime): Opening[] {
  const today = startOfDay(wallTimeNow(restaurant));
  const found: Opening[] = [];
  for (let midnight = startOfDay(from); midnight <= to; midnight += day) {
    const isClosed = restaurant.isClosedToday && midnight === today;
    const hours = isClosed ? '' : restaurant.hours[new Date(midnight).getUTCDay()];
    const [opens, closes] = hours.split('-').map(toMilliseconds);
    if (closes !== undefined) {
      found.push({ start: midnight + opens, end: midnight + closes + (closes > opens ? 0 : day) });
    }
  }
  return found;
}

/** For vendors with one opening on each weekday. If the restaurant is closed, it opens and closes at midnight. */
export function hoursOn(restaurant: Restaurant, weekday: number) {
  const isToday = new Date(wallTimeNow(restaurant)).getUTCDay() === weekday;
  const hours = restaurant.isClosedToday && isToday ? '' : restaurant.hours[weekday];
  const [start, end] = (hours || '00:00-00:00').split('-');
  return { start, end, isAlwaysOpen: !!hours && start === end };
}

export function isOpen(restaurant: Restaurant): boolean {
  const now = wallTimeNow(restaurant);
  return openings(restaurant, now - day, now).some(({ start, end }) => start <= now && now < end);
}

function startOfDay(time: WallTime): WallTime {
  return time - (time % day);
}

/** Turns "11:30" into the time since midnight. */
function toMilliseconds(time: string): number {
  const [hours, minutes] = time.split(':').map(Number);
  return (hours * 60 + minutes) * minute;
}
