/*
 * Turns Olo's baskets into the app's orders, with amounts such as totals, taxes and fees in cents
 * and local times as dates. Transfers and group orders both go through
 * `createBasketResponseToOrder`, which takes the fields shared with placed orders from `toSums`
 * and adds those that are particular to a basket. The functions keep no state and leave their
 * input as it is.
 */
import { DeliveryAddress } from '@app/records/delivery-address';
import { GroupOrder } from '@app/records/group-order';
import { isSent } from '@app/records/handoff-type';
import { Location } from '@app/records/location';
import { Order, OrderFee } from '@app/records/order';
import {
  OloBasket,
  OloBillingScheme,
  OloDeliveryAddress,
  OloFee,
  OloGroupOrder,
  OloTransfer,
} from './olo-basket-records';
import { getCustomFields } from './olo-custom-field-mapping';
import { handoffTypeToHandoffTypeReverse } from '../handoff-names';
import { basketProductToOrderItem } from './olo-line-mapping';
import { toCents } from '../to-cents';
import { OloOrder } from './olo-order-records';
import { checkIfFullAddressNeeded, mapPaymentTypes } from './olo-payment-mapping';
import { appliedRewardToReward } from './olo-reward-mapping';
import { getDateFromOLODateString } from './olo-time';

/**
 * The wanted time wins over the earliest one for `orderReadyTimestamp`, while
 * `earliestReadyTimestamp` ignores the guest's wish. A basket in `manualfire` mode counts as both
 * ASAP and manual fire, since just `advance` rules out ASAP. Missing lists become empty, except
 * `customFields`, which becomes null.
 */
export function createBasketResponseToOrder(
  basket: OloBasket,
  location: Location,
  billingSchemes: OloBillingScheme[],
): Order {
  const { timewanted, earliestreadytime, deliveryaddress } = basket;
  return {
    ...toSums(basket),
    orderID: basket.id,
    location,
    orderReadyTimestamp: toReadyTime(timewanted || earliestreadytime, location),
    earliestReadyTimestamp: toReadyTime(earliestreadytime, location),
    // Only a payment holds the order until the guest comes, and not every payment succeeds.
    isASAP: basket.timemode !== 'advance',
    isManualFire: basket.timemode === 'manualfire',
    orderStatus: null,
    items: basket.products?.map((product) => basketProductToOrderItem(product, null, null)) ?? [],
    deliveryAddress: deliveryaddress ? toDeliveryAddress(deliveryaddress, null) : null,
    customFields: basket.customfields?.map(getCustomFields) ?? null,
    specialInstructions: null,

    appliedCouponCode: basket.coupon?.couponcode ?? null,
    appliedRewards:
      basket.appliedrewards?.map((reward) => appliedRewardToReward(reward, basket.discounts ?? [])) ?? [],
    balanceCents: 0,
    paidCents: 0,

    canTip: basket.allowstip,
    supportedPaymentTypes: mapPaymentTypes(billingSchemes),
    requiresFullBillingAddress: checkIfFullAddressNeeded(billingSchemes),
    supportsOloPay: billingSchemes.some(
      ({ type, supportstokens }) => type === 'creditcard' && supportstokens,
    ),
  };
}

/**
 * The names in `itemsnottransferred` don't reach the result, so a caller that wants to show them
 * has to read them from the response.
 */
export function transferBasketResponseToOrder(
  { basket }: OloTransfer,
  location: Location,
  billingSchemes: OloBillingScheme[],
): Order {
  return createBasketResponseToOrder(basket, location, billingSchemes);
}

/**
 * `isOwner` comes from the caller and alone decides the role; the owner's name is just copied.
 */
export function groupOrderResponseToOrder(
  groupOrder: OloGroupOrder,
  location: Location,
  billingSchemes: OloBillingScheme[],
  isOwner: boolean,
): GroupOrder {
  return {
    groupOrderID: groupOrder.id,
    groupOrderDeadline: getDateFromOLODateString(groupOrder.deadline, Number(location.utcOffset)),
    groupOrderNote: groupOrder.note,
    groupOrderOwner: groupOrder.ownername,
    groupOrderIsOpen: groupOrder.isopen,
    role: isOwner ? 'owner' : 'member',
    order: createBasketResponseToOrder(groupOrder.basket, location, billingSchemes),
  };
}

/** Reads the fields that baskets and placed orders have in common. */
export function toSums(order: OloBasket | OloOrder) {
  const handoffType = handoffTypeToHandoffTypeReverse(order.deliverymode);
  const taxes = order.taxes ?? [];
  // Taxes are added up in dollars and converted once, so 0.1 and 0.2 give 30 cents without
  // rounding each part. `donationsTotal` isn't converted and stays in dollars. The delivery fee
  // depends on the handoff type, not on the charge: a pickup order with a charge of 4.99 gets
  // null, a dispatched one 499 cents.
  return {
    handoffType,
    subTotalCents: toCents(order.subtotal),
    taxCents: toCents(taxes.reduce((sum, { tax }) => sum + tax, 0)),
    tipCents: toCents(order.tip),
    totalCents: toCents(order.total),
    appliedCouponCents: toCents(order.discount),
    fees: order.fees?.map(oloFeeToFee) ?? [],
    deliveryFee: isSent(handoffType)
      ? oloFeeToFee({
          amount: order.customerhandoffcharge,
          description: 'Delivery Fee',
          note: 'Delivery Fee',
        })
      : null,
    donationType: order.donations ?? [],
    donationsTotal: order.totaldonations ?? 0,
    arrivalstatus: order.arrivalstatus ?? null,
  };
}

/**
 * The offset is text such as "-5", hence the conversion. Null means that no time is known yet.
 */
export function toReadyTime(text: string | null, { utcOffset }: Location): Date | null {
  return text ? getDateFromOLODateString(text, Number(utcOffset)) : null;
}

export function oloFeeToFee({ amount, description, note }: OloFee): OrderFee {
  return { feeCents: toCents(amount), description, note: note ?? '' };
}

/**
 * `noInstructions` replaces missing and empty instructions alike, so each caller chooses its own
 * value for "none"; baskets use null. Olo's address has no state or coordinates, so these stay
 * null.
 */
export function toDeliveryAddress(
  address: OloDeliveryAddress,
  noInstructions: string | null,
): DeliveryAddress {
  return {
    address1: address.streetaddress ?? '',
    address2: address.building ?? '',
    city: address.city,
    state: null,
    zipCode: address.zipcode,
    latitude: null,
    longitude: null,
    specialInstructions: address.specialinstructions || noInstructions,
  };
}
