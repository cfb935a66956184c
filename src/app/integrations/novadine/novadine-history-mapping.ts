/*
 * Builds the app's orders from NovaDine's past ones. An order is mapped together with its store,
 * which supplies the location and the time zone; its items are mapped in turn, and their children
 * become options. What the record doesn't tell is filled from `plainOrder` or set to null, zero or
 * false.
 */
import { isSent } from '@app/records/handoff-type';
import { Order } from '@app/records/order';
import { OrderItem, OrderItemOption } from '@app/records/order-item';
import { plainOrder } from '../plain-order';
import { toLocation } from './novadine-location-mapping';
import { toDeliveryFee } from './novadine-order-mapping';
import { NovadinePastItem, NovadinePastOrder } from './novadine-order-records';
import { toHandoffType } from './novadine-service-types';
import { NovadineStore } from './novadine-store-records';
import { fromOrderDateString } from './novadine-time';

/** NovaDine tells less about past orders than about current ones. */
export function orderInfoToOrder(past: NovadinePastOrder, store: NovadineStore): Order {
  // Found first because it also decides on the delivery fee, which stays null unless the order was
  // sent. Items without a name or an ID are dropped, which the item mapping relies on, and missing
  // items give an empty list.
  const handoffType = toHandoffType(past.service_type_id);
  return {
    ...plainOrder,
    orderID: String(past.orderid),
    handoffType,
    location: toLocation(store),
    items:
      past.items?.filter((item) => item.item_name && item.order_item_id).map(pastOrderItemToOrderItem) ?? [],

    orderReadyTimestamp: past.dpstamp ? fromOrderDateString(past.dpstamp, store.timezone_offset_mins) : null,
    earliestReadyTimestamp: null,
    isASAP: null,
    orderStatus: past.status,

    subTotalCents: past.subtotal_cents,
    taxCents: past.tax_cents,
    tipCents: past.tip_cents,
    totalCents: past.total_cents,
    paidCents: past.paid_cents,
    balanceCents: past.balance_cents,
    deliveryFee: isSent(handoffType) ? toDeliveryFee(past.deliverycharge) : null,

    canTip: false,
  };
}

/**
 * No product, menu or category is known here, so these IDs are null and the item can't be traced
 * to the menu by them. Its total is 0; the amounts are found on the order only.
 */
export function pastOrderItemToOrderItem(item: NovadinePastItem): OrderItem {
  const orderItemID = String(item.order_item_id);
  return {
    orderItemID,
    productID: null,
    menuID: null,
    categoryID: null,
    name: item.item_name!,
    quantity: item.quantity,
    totalCents: 0,
    guestName: null,
    userID: null,
    instructions: null,
    options: item.items?.map((child) => pastChildItemToOption(child, orderItemID)) ?? [],
    standardImageURL: item.image_urls?.standard,
    thumbnailImageURL: item.image_urls?.thumbnail,
    isAlcohol: false,
  };
}

/**
 * The item's own ID serves as the option group, so all options of item 71 share the group "71". No
 * option has an ID, so they can't be told apart by it.
 */
export function pastChildItemToOption(
  { item_name, quantity }: { item_name: string; quantity: number },
  orderItemID: string,
): OrderItemOption {
  return { optionID: null, optionGroupID: orderItemID, name: item_name, quantity, addedCents: 0 };
}
