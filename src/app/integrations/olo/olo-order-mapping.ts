/*
 * Turns Olo's record of a placed order into the app's order, with sums, times, lines and address
 * converted by helpers shared with other mappings. What this record isn't read for, such as
 * coupons and rewards, gets null, false or an empty list.
 */
import { Location } from '@app/records/location';
import { Order } from '@app/records/order';
import { toDeliveryAddress, toReadyTime, toSums } from './olo-basket-mapping';
import { getCustomFields } from './olo-custom-field-mapping';
import { orderProductToOrderItem } from './olo-line-mapping';
import { OloOrder } from './olo-order-records';

/**
 * Custom fields with one of these scopes are left out of the order.
 */
const scopesOfOneHandoff = ['CurbsidePickupOrdersOnly', 'DineInOrdersOnly'];

/** Reads a placed order. */
export function orderToOrder(order: OloOrder, location: Location): Order {
  // An order counts as manual fire only while both values agree: "manualfire" with the status "In
  // Progress" gives false. Unavailable products are listed after the others.
  const { timemode, status, deliveryaddress } = order;
  return {
    ...toSums(order),
    orderID: order.id,
    orderReference: order.orderref,
    customerFacingID: order.oloid ?? null,
    location,
    orderReadyTimestamp: toReadyTime(order.readytime, location),
    earliestReadyTimestamp: null,
    isASAP: null,
    orderStatus: status,
    isEditable: order.iseditable,
    isManualFire: timemode === 'manualfire' && status === 'Pending Manual Fire',
    items: [...(order.products ?? []), ...(order.unavailableproducts ?? [])].map(orderProductToOrderItem),
    deliveryAddress: deliveryaddress ? toDeliveryAddress(deliveryaddress, '') : null,
    customFields:
      order.customfields?.filter(({ scope }) => !scopesOfOneHandoff.includes(scope)).map(getCustomFields) ??
      null,
    specialInstructions: null,
    tableNumber: null,

    appliedCouponCode: null,
    appliedRewards: [],
    balanceCents: null,
    paidCents: null,

    canTip: false,
    requiresFullBillingAddress: false,
    supportsOloPay: false,
  };
}
