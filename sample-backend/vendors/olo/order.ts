import { minute, wallTimeNow, type WallTime } from '../../opening-hours';
import type { Basket } from './basket';
import { OloError } from './olo-error';
import { earliestReadyTime } from './ready-time';

export interface Order {
  id: string;
  /** What guest and restaurant call it. */
  number: string;
  /** As it was paid. */
  basket: Basket;
  /** When the kitchen begins; until then the guest can change or cancel the order. */
  startsAt: WallTime;
  readyAt: WallTime;
  /** Waits for the guest to release it to the kitchen. */
  isHeld: boolean;
  isCanceled: boolean;
  hasGuestArrived: boolean;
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
    id: crypto.randomUUID(),
    number: String(Math.floor(1000 + Math.random() * 9000)),
    basket,
    ...(isHurried ? { startsAt: now + 5 * seconds, readyAt: now + 20 * seconds } : times),
    isHeld: timeWanted === 'manualfire',
    isCanceled: false,
    hasGuestArrived: false,
  };
}

/** Sends a held order to the kitchen. */
export function fire(order: Order): void {
  if (!order.isHeld || order.isCanceled) {
    throw new OloError('The kitchen already has this order.');
  }
  const { restaurant } = order.basket;
  Object.assign(order, {
    isHeld: false,
    startsAt: wallTimeNow(restaurant),
    readyAt: earliestReadyTime(restaurant),
  });
}

/** How far the kitchen is. */
export function statusOf(order: Order): string {
  if (order.isCanceled) {
    return 'Canceled';
  }
  if (order.isHeld) {
    return 'Pending Manual Fire';
  }
  const progress = progressOf(order);
  if (progress < 0) {
    return order.basket.timeWanted === 'asap' ? 'Transmitting' : 'Scheduled';
  }
  return progress < 1 ? 'In Progress' : 'Completed';
}

export function isEditable(order: Order): boolean {
  return ['Transmitting', 'Scheduled', 'Pending Manual Fire'].includes(statusOf(order));
}

/** How far the courier is. */
export function deliveryStatusOf(order: Order): string {
  if (order.isCanceled) {
    return 'Canceled';
  }
  const progress = progressOf(order);
  const steps: [from: number, status: string][] = [
    [1, 'Delivered'],
    [0.6, 'DeliveryInProgress'],
    [0.4, 'PickupInProgress'],
    [0, 'Pending'],
  ];
  return steps.find(([from]) => progress >= from)?.[1] ?? 'Scheduled';
}

/** 0 when the kitchen begins, 1 when the guest has the food. */
function progressOf({ basket, startsAt, readyAt }: Order): number {
  return (wallTimeNow(basket.restaurant) - startsAt) / (readyAt - startsAt);
}
