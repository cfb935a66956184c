import type { Restaurant } from '../brand';
import type { Basket } from './basket';
import { Refusal } from './refusal';
import { day, isOpen, minute, openings, wallTimeNow, type WallTime } from './opening-hours';

export const advanceOrderDays = 7;

/**
 * The time at which an order would be ready if it was sent now. If the restaurant is closed, it is the first
 * time after it opens.
 */
export function earliestReadyTime(restaurant: Restaurant): WallTime {
  const now = wallTimeNow(restaurant);
  const next = openings(restaurant, now, now + advanceOrderDays * day).find(({ start }) => start > now);
  const from = isOpen(restaurant) || !next ? now : next.start;
  return Math.ceil(from / minute + restaurant.leadMinutes) * minute;
}

/** Every quarter of an hour at which an order can be ready. */
export function availableTimes(restaurant: Restaurant, from: WallTime, to: WallTime): WallTime[] {
  const step = 15 * minute;
  const earliest = Math.max(from, earliestReadyTime(restaurant));
  const times: WallTime[] = [];
  for (let time = Math.ceil(earliest / step) * step; time <= to; time += step) {
    if (canBeReadyAt(restaurant, time)) {
      times.push(time);
    }
  }
  return times;
}

/** Allows for the time that the guest needed to choose, during which the earliest time has moved on. */
export function checkTimeWanted({ restaurant, timeWanted }: Basket): void {
  const wanted = typeof timeWanted === 'number' ? 'advance orders' : 'immediate orders';
  if (restaurant.lacks?.includes(wanted)) {
    throw new Refusal(`${restaurant.name} doesn't take ${wanted}.`);
  }
  if (typeof timeWanted !== 'number') {
    if (!isOpen(restaurant)) {
      throw new Refusal(`${restaurant.name} is closed. Please choose a later time.`, 'closed');
    }
  } else if (timeWanted < earliestReadyTime(restaurant) - 10 * minute) {
    throw new Refusal("Your order can't be ready by then. Please choose a later time.");
  } else if (timeWanted > earliestReadyTime(restaurant) && !canBeReadyAt(restaurant, timeWanted)) {
    // What is ordered just before the restaurant closes is ready a little later.
    throw new Refusal(`${restaurant.name} is closed at that time.`, 'closed');
  }
}

function canBeReadyAt(restaurant: Restaurant, time: WallTime): boolean {
  return openings(restaurant, time - day, time).some(({ start, end }) => start <= time && time <= end);
}
