/*
 * Turns baskets and orders into the vendor's records, either as the full reply about one order or
 * as an entry among past orders. Both price the basket anew through priceBasket, so no total is
 * stored here. Times are written as the restaurant's wall time, without a zone, except for the
 * suggested one. Nothing here changes the basket.
 */
import type {
  NovadineCoupon,
  NovadineOrderReply,
  NovadinePastOrder,
} from '@app/integrations/novadine/novadine-order-records';
import type { Brand } from '../../brand';
import { type Basket, type BasketLine, isDelivered } from '../../shop/basket';
import { itemOf } from '../../shop/choices';
import { type WallTime, minute, utcOffsetOf, wallTimeNow } from '../../shop/opening-hours';
import { type Order, statusOf } from '../../shop/order';
import { priceBasket } from '../../shop/pricing';
import { earliestReadyTime } from '../../shop/ready-time';
import { nullIfEmpty } from '../unless-empty';
import type { Customer } from './customers';
import { menuIDOf } from './novadine-menu';
import { serviceName, serviceTypes } from './novadine-store';
import { toNovadineTime } from './novadine-time';

/** `order` is set if the basket is placed. `wanted` is the time that was asked for, however long ago that was. */
export function toOrderReply(
  basket: Basket,
  wanted: WallTime,
  order: Order | undefined,
  customer: Customer,
  coupons: NovadineCoupon[],
): NovadineOrderReply {
  const { restaurant, handoff, address } = basket;
  // A wall time counts as if the restaurant's clock showed UTC, so its offset is taken off to get
  // the real moment. With an offset of -5 hours, 17:30 on the wall becomes 22:30 GMT.
  const earliest = new Date(earliestReadyTime(restaurant) - utcOffsetOf(restaurant) * 60 * minute);
  // Once placed, the order's own ready time counts. Before that, `wanted` must be a valid time,
  // because writing an invalid date throws.
  const ready = toNovadineTime(order?.readyAt ?? wanted);
  const { subtotal, tax, deliveryFee, total } = priceBasket(basket);
  // Paid and balance add up to the total: for 2500 cents they are 0 and 2500 before the order is
  // placed, and 2500 and 0 afterwards. A basket that isn't delivered has no customer_location,
  // even if it holds an address.
  return {
    order: {
      order_id: basket.id,
      customer_id: customer.id,
      service_type_id: serviceTypes[handoff],
      service_type: serviceName(handoff),
      ready_time: ready,
      dp_stamp: ready,
      // Only this time names its zone.
      suggested_ready_time: earliest.toUTCString(),
      created: toNovadineTime(order?.startsAt ?? wallTimeNow(restaurant)),
      order_status: { is_completed: !!order && statusOf(order) === 'done' },
      items: nullIfEmpty(basket.lines.map((line) => toItem(basket, line))),
      charges: {
        subtotal_cents: subtotal,
        tax_cents: tax,
        tip_cents: basket.tipCents,
        total_cents: total,
        paid_cents: order ? total : 0,
        balance_cents: order ? 0 : total,
        delivery_cents: deliveryFee,
      },
      comments_to_restaurant: basket.comment,
      table_number: null,
    },
    coupons: nullIfEmpty(coupons),
    restaurant: { store_id: String(restaurant.id) },
    customer: { customer_id: customer.id },
    customer_location:
      address && isDelivered(basket)
        ? {
            address1: address.street,
            address2: address.building ?? '',
            city: address.city,
            state: restaurant.state,
            zip_code: address.zip,
            latitude: null,
            longitude: null,
          }
        : null,
  };
}

function toItem({ brand, restaurant }: Basket, { id, product, quantity, choices, instructions }: BasketLine) {
  // The product can be dearer by now, and another record.
  const category = brand.menu.find(({ products }) => products.some((each) => each.id === product.id));
  // A product that has left the menu gets category 0 and no category name; one in several
  // categories gets the first. The unit price comes from the product kept in the line, without the
  // choices.
  return {
    menu_id: menuIDOf(restaurant),
    category_id: category?.id ?? 0,
    item_id: product.id,
    order_item_id: id,
    item_name: product.name,
    description: product.description,
    category: category?.name ?? null,
    comment: instructions,
    quantity,
    unit_price: product.priceCents,
    child_items: nullIfEmpty(
      choices.map((choice) => {
        const listID = pickListOf(brand, choice.option.id);
        // The extended price covers the choice's own quantity, so 150 cents twice is 300. The
        // quantity of the line is not multiplied in.
        return {
          item_id: itemOf(choice.option),
          item_name: choice.option.name,
          pick_list_id: listID,
          category_id: listID,
          base_price: choice.option.priceCents,
          extended_price: choice.option.priceCents * choice.quantity,
          quantity: choice.quantity,
        };
      }),
    ),
  };
}

/**
 * Searches by the option's id and not by its item, since the same item can be in several groups.
 * The option must still be in one of the brand's groups, or reading the id of the missing group
 * throws.
 */
function pickListOf({ optionGroups }: Brand, optionID: number): number {
  return Object.values(optionGroups).find(({ options }) => options.some(({ id }) => id === optionID))!.id;
}

export function toPastOrder(order: Order): NovadinePastOrder {
  const { basket } = order;
  const { subtotal, tax, deliveryFee, total } = priceBasket(basket);
  // The restaurant is named by the number that toNovadineStore calls restaurant_id, so restaurant
  // 12 is 5012 here but "12" in toOrderReply. A past order counts as paid in full, and any status
  // but 'done' is in progress.
  return {
    orderid: order.id,
    restid: basket.restaurant.id + 5000,
    service_type_id: serviceTypes[basket.handoff],
    dpstamp: toNovadineTime(order.readyAt),
    created: toNovadineTime(order.startsAt),
    status: statusOf(order) === 'done' ? 'completed' : 'in-progress',
    items: basket.lines.map(({ id, product, quantity, choices }) => ({
      order_item_id: id,
      item_name: product.name,
      quantity,
      image_urls: null,
      items: nullIfEmpty(
        choices.map((choice) => ({ item_name: choice.option.name, quantity: choice.quantity })),
      ),
    })),
    subtotal_cents: subtotal,
    tax_cents: tax,
    tip_cents: basket.tipCents,
    total_cents: total,
    paid_cents: total,
    balance_cents: 0,
    deliverycharge: deliveryFee,
  };
}
