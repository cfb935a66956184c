/*
 * Translates orders between the app's records and those of TastyIgniter, in both directions. On
 * the way out a basket and the guest's details become one submission, with cents divided into
 * whole currency units and times written in the restaurant's offset. On the way back a reply
 * becomes an order again. The line comment ties the two together: it is put together from option
 * names and instructions when sending, and taken apart by the same rule when reading, so both
 * sides must change together.
 */
import { currentTime } from '@app/core/time/current-time';
import { DateTime, UtcOffset } from '@app/core/time/date-time';
import { CardDetails } from '@app/records/card-details';
import { HandoffType } from '@app/records/handoff-type';
import { Location } from '@app/records/location';
import { Order } from '@app/records/order';
import { OrderItem } from '@app/records/order-item';
import { plainOrder } from '../plain-order';
import { toCents } from '../to-cents';
import { toDate } from '../to-date';
import {
  TastyIgniterOrder,
  TastyIgniterOrderMenu,
  TastyIgniterOrderSubmission,
  TastyIgniterReply,
} from './tastyigniter-records';

export function basketToOrderSubmission(basket: Order, card: CardDetails): TastyIgniterOrderSubmission {
  // Amounts leave as currency units, so 2598 cents are sent as 25.98, both as order_total and as
  // the single entry of order_totals.
  const total = basket.subTotalCents / 100;
  // A basket without a chosen time is sent with the present one. Date and time of day are both
  // formatted from this one value, so they can't end up on different sides of midnight.
  const readyTime = basket.orderReadyTimestamp ?? currentTime();
  return {
    location_id: Number(basket.location.locationID),
    first_name: card.firstName,
    last_name: card.lastName,
    email: card.emailAddress,
    telephone: card.phoneNumber,
    comment: basket.specialInstructions,
    order_type: handoffTypeToString(basket.handoffType),
    order_date: formatToTIDate(readyTime, basket.location.utcOffset),
    order_time: formatToTITime(readyTime, basket.location.utcOffset),
    payment: 'cod',
    processed: true,
    status_id: 1,
    total_items: basket.items.length,
    order_total: total,
    order_menus: ovOrderItemsToTIOrderMenus(basket.items),
    order_totals: [{ code: 'total', title: 'Total', value: total, priority: 1 }],
  };
}

export const formatToTIDate = (time: Date, utcOffset?: UtcOffset): string =>
  new DateTime(time, utcOffset).format('yyyy-MM-dd');
export const formatToTITime = (time: Date, utcOffset?: UtcOffset): string =>
  new DateTime(time, utcOffset).to24HourTime();

export function ovOrderItemsToTIOrderMenus(items: OrderItem[]): TastyIgniterOrderMenu[] {
  // The unit price is rounded to whole cents, while the subtotal stays exact: 3 dishes for 1000
  // cents give a price of 3.33 and a subtotal of 10. Empty parts are dropped from the comment, and
  // null is sent if neither options nor instructions are left.
  return items.map(({ productID, name, quantity, totalCents, instructions, options }) => ({
    rowId: 0,
    id: productID,
    name,
    qty: quantity,
    price: Math.round(totalCents / quantity) / 100,
    subtotal: totalCents / 100,
    comment: [namesOf(options), instructions].filter(Boolean).join('. ') || null,
    options: options.map((option) => ({
      id: option.optionID,
      name: option.name,
      price: option.addedCents / 100,
    })),
  }));
}

/** The comment begins with the options, since some kitchens print nothing else. */
function namesOf(options: { name: string }[]): string {
  return options.map(({ name }) => name).join(', ');
}

export function orderToOrder({ data }: TastyIgniterReply<TastyIgniterOrder>, location: Location): Order {
  const { attributes } = data;
  // The submission writes just one entry into order_totals, so the first one is the total. It also
  // serves as the subtotal, since tax and tip are zero here.
  const totalCents = toCents(attributes.order_totals?.[0]?.value);
  // The defaults of plainOrder come first, so that the fields below replace them.
  return {
    ...plainOrder,
    orderID: String(data.id),
    orderReference: attributes.hash,
    handoffType: handoffTypeToHandoffTypeReverse(attributes.order_type),
    location,
    items: attributes.order_menus?.map(toOrderItem) ?? [],
    tableNumber: null,
    specialInstructions: attributes.comment ?? null,
    orderReadyTimestamp: attributes.order_date_time ? toDate(attributes.order_date_time) : null,
    earliestReadyTimestamp: null,
    isASAP: null,
    orderStatus: attributes.status_name,
    isEditable: null,
    subTotalCents: totalCents,
    taxCents: 0,
    tipCents: 0,
    totalCents,
    balanceCents: null,
    paidCents: null,
    canTip: false,
  };
}

function toOrderItem({ id, name, qty, subtotal, comment, ...menu }: TastyIgniterOrderMenu): OrderItem {
  // A line may come without a list of options, which then counts as an empty one.
  const options = menu.options ?? [];
  const names = namesOf(options);
  // Undoes the joining done for the kitchen: "Bacon, Cheddar. No nuts" loses the 14 characters of
  // the names, then the ". ", and leaves "No nuts". A comment that holds only the names leaves
  // nothing, which becomes null below. One that doesn't begin with them is kept whole.
  const instructions = comment?.startsWith(names) ? comment.slice(names.length).replace(/^\. /, '') : comment;
  // The check before String keeps a null id from turning into the text "null".
  return {
    orderItemID: null,
    productID: id && String(id),
    menuID: null,
    categoryID: null,
    name,
    quantity: qty,
    totalCents: toCents(subtotal),
    guestName: null,
    instructions: instructions || null,
    options: options.map((option) => ({
      optionID: option.id && String(option.id),
      name: option.name,
      addedCents: toCents(option.price),
      quantity: 1,
    })),
    isAlcohol: false,
  };
}

export function handoffTypeToString(handoffType: HandoffType): 'delivery' | 'collection' {
  // Whatever isn't a delivery counts as a collection, so the other kinds of handoff can't be told
  // apart afterwards.
  return handoffType === HandoffType.delivery ? 'delivery' : 'collection';
}

export function handoffTypeToHandoffTypeReverse(orderType: string): HandoffType {
  // A collection is read back as pickup, whichever kind of handoff the basket had.
  return orderType === 'delivery' ? HandoffType.delivery : HandoffType.pickup;
}
