/*
 * Turns a placed order into the record that the app reads from Olo, and plays the courier who
 * brings it. The record is worked out anew on each call from the order and its basket, and
 * building it writes nothing to the order here. Following the courier does write: it marks the
 * order as followed and moves its progress on.
 */
import type { OloOrder } from '@app/integrations/olo/olo-order-records';
import type { BasketLine } from '../../shop/basket';
import { isEditable, moveOn, type Order, progressOf, statusOf } from '../../shop/order';
import { toOloBasketProduct, toOloEssentials, toTimeMode } from './olo-basket';
import { toOloTime } from './olo-time';
import { basketQuestions } from './questions';

export function toOloOrder(order: Order): OloOrder {
  const { basket, isHeld } = order;
  // Splits the basket lines in two, so that each line lands in exactly one of the two product
  // lists below.
  const isSold = ({ product }: BasketLine) => !product.unavailable;
  return {
    ...toOloEssentials(basket),
    id: order.id,
    orderref: order.id,
    oloid: order.number,
    timemode: toTimeMode(basket),
    readytime: isHeld ? null : toOloTime(order.readyAt),
    status: toOloStatus(order),
    iseditable: isEditable(order),
    arrivalstatus: arrivalStatusOf(order),
    products: basket.lines.filter(isSold).map(toOloBasketProduct),
    unavailableproducts: basket.lines.filter((line) => !isSold(line)).map(toOloBasketProduct),
    customfields: basketQuestions(basket),
  };
}

/**
 * The object is a lookup table that is built anew on each call, because the text for a waiting
 * order depends on its basket. Its keys have to match what `statusOf` returns.
 */
function toOloStatus(order: Order): string {
  return {
    canceled: 'Canceled',
    held: 'Pending Manual Fire',
    waiting: order.basket.timeWanted === 'asap' ? 'Transmitting' : 'Scheduled',
    cooking: 'In Progress',
    done: 'Completed',
  }[statusOf(order)];
}

/** The courier's status, each with the order's progress at which it begins. */
const courierSteps: [from: number, status: string][] = [
  [0, 'Pending'],
  [0.4, 'PickupInProgress'],
  [0.6, 'DeliveryInProgress'],
  [1, 'Delivered'],
];

/** The courier's status. It moves on each time the guest asks. */
export function followCourier(order: Order): string {
  // Comes before everything else, so that a canceled order is never moved on.
  if (order.isCanceled) {
    return 'Canceled';
  }
  const progress = progressOf(order);
  if (progress < 0 && order.basket.timeWanted !== 'asap') {
    return 'Scheduled';
  }
  // Counts the steps that have begun and takes the last. At a progress of 0.5, the steps from 0
  // and 0.4 have begun, so the index is 1, "PickupInProgress". The maximum with 0 keeps an "asap"
  // order on the first step while its progress is still negative; otherwise the index would be -1.
  const reached = courierSteps.filter(([from]) => from <= Math.max(progress, 0)).length - 1;
  if (!order.isFollowed || reached === courierSteps.length - 1) {
    order.isFollowed = true;
    return courierSteps[reached][1];
  }
  // From the second request on, the order jumps to where the next step begins. At 0.5 that is 0.6,
  // "DeliveryInProgress". The check above guarantees that there is a next step.
  const [from, status] = courierSteps[reached + 1];
  moveOn(order, from);
  return status;
}

/** Only guests who pick up their order can tell the restaurant that they have arrived. */
function arrivalStatusOf({ basket, hasGuestArrived }: Order): string | null {
  if (!['pickup', 'curbside', 'drivethru'].includes(basket.handoff)) {
    return null;
  }
  return hasGuestArrived ? 'Arrived' : 'Unknown';
}
