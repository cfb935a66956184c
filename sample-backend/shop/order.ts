import type { Basket } from './basket';
import { minute, wallTimeNow, type WallTime } from './opening-hours';
import { earliestReadyTime } from './ready-time';
import { Refusal } from './refusal';

export interface Order {
  /** The id of its basket. The guests of a group find the order by it. */
  id: string;
  /** The number that the guest and the restaurant see. */
  number: string;
  /** The basket as it was paid. */
  basket: Basket;
  /** The time at which the kitchen begins. */
  startsAt: WallTime;
  readyAt: WallTime;
  /** The kitchen waits until the guest releases the order. */
  isHeld: boolean;
  isCanceled: boolean;
  /** The vendor that took the order lets nobody change it. */
  isFixed?: boolean;
  hasGuestArrived: boolean;
  /** The guest has asked where the courier is. */
  isFollowed: boolean;
}

export function newOrder(basket: Basket, isHurried = false): Order {
  const { restaurant, timeWanted } = basket;
  const now = wallTimeNow(restaurant);
  const seconds = minute / 60;
  const times =
    typeof timeWanted === 'number'
      ? { startsAt: timeWanted - restaurant.leadMinutes * minute, readyAt: timeWanted }
      : { startsAt: now + minute, readyAt: earliestReadyTime(restaurant) };

  return {
    id: basket.id,
    number: String(Math.floor(1000 + Math.random() * 9000)),
    basket,
    ...(isHurried ? { startsAt: now + 5 * seconds, readyAt: now + 20 * seconds } : times),
    isHeld: timeWanted === 'held',
    isCanceled: false,
    hasGuestArrived: false,
    isFollowed: false,
  };
}

/** Sends a held order to the kitchen. */
export function fire(order: Order): void {
  if (!order.isHeld || order.isCanceled) {
    throw new Refusal('The kitchen already has this order.');
  }
  const { restaurant } = order.basket;
  Object.assign(order, {
    isHeld: false,
    startsAt: wallTimeNow(restaurant),
    readyAt: earliestReadyTime(restaurant),
  });
}

/** The state of the order in the kitchen. */
export function statusOf(order: Order): 'canceled' | 'held' | 'waiting' | 'cooking' | 'done' {
  if (order.isCanceled) {
    return 'canceled';
  }
  if (order.isHeld) {
    return 'held';
  }
  const progress = progressOf(order);
  return progress < 0 ? 'waiting' : progress < 1 ? 'cooking' : 'done';
}

/** The guest can change or cancel an order until the kitchen begins. */
export function isEditable(order: Order): boolean {
  return !order.isFixed && ['waiting', 'held'].includes(statusOf(order));
}

/** From 0 when the kitchen begins to 1 when the guest has the food. */
export function progressOf({ basket, startsAt, readyAt }: Order): number {
  return (wallTimeNow(basket.restaurant) - startsAt) / (readyAt - startsAt);
}

/** Moves the order to this progress at once. */
export function moveOn(order: Order, progress: number): void {
  const gained = Math.ceil((progress - progressOf(order)) * (order.readyAt - order.startsAt));
  order.startsAt -= gained;
  order.readyAt -= gained;
}
