import type { OloOrder } from '@app/integrations/olo/olo-order-records';
import type { BasketLine } from './basket';
import { toOloBasketProduct, toOloEssentials, toTimeMode } from './olo-basket';
import { toOloTime } from './olo-time';
import { isEditable, type Order, statusOf } from './order';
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
    status: statusOf(order),
    iseditable: isEditable(order),
    arrivalstatus: arrivalStatusOf(order),
    products: basket.lines.filter(isSold).map(toOloBasketProduct),
    unavailableproducts: basket.lines.filter((line) => !isSold(line)).map(toOloBasketProduct),
    customfields: basketQuestions(basket),
  };
}

/** Only guests who drive or walk up can tell the restaurant that they are there. */
function arrivalStatusOf({ basket, hasGuestArrived }: Order): string | null {
  if (!['pickup', 'curbside', 'drivethru'].includes(basket.handoff)) {
    return null;
  }
  return hasGuestArrived ? 'Arrived' : 'Unknown';
}
