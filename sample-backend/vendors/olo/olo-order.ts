import type { OloOrder } from '@app/integrations/olo/olo-order-records';
import type { BasketLine } from '../../shop/basket';
import { isEditable, type Order, progressOf, statusOf } from '../../shop/order';
import { toOloBasketProduct, toOloEssentials, toTimeMode } from './olo-basket';
import { toOloTime } from './olo-time';
import { basketQuestions } from './questions';

export function toOloOrder(order: Order): OloOrder {
  const { basket, isHeld } = order;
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

function toOloStatus(order: Order): string {
  return {
    canceled: 'Canceled',
    held: 'Pending Manual Fire',
    waiting: order.basket.timeWanted === 'asap' ? 'Transmitting' : 'Scheduled',
    cooking: 'In Progress',
    done: 'Completed',
  }[statusOf(order)];
}

/** How far the courier is. */
export function toOloDeliveryStatus(order: Order): string {
  if (order.isCanceled) {
    return 'Canceled';
  }
  const progress = progressOf(order);
  const steps: [from: number, status: string][] = [
    [1, 'Delivered'],
    [0.6, 'DeliveryInProgress'],
    [0.4, 'PickupInProgress'],
    [order.basket.timeWanted === 'asap' ? -Infinity : 0, 'Pending'],
  ];
  return steps.find(([from]) => progress >= from)?.[1] ?? 'Scheduled';
}

/** Only guests who drive or walk up can tell the restaurant that they are there. */
function arrivalStatusOf({ basket, hasGuestArrived }: Order): string | null {
  if (!['pickup', 'curbside', 'drivethru'].includes(basket.handoff)) {
    return null;
  }
  return hasGuestArrived ? 'Arrived' : 'Unknown';
}
