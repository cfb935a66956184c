/*
 * Maps the vendor's order replies to the app's orders, and an order item back to the request that
 * sends it. toOrder combines the reply with the store, the payment methods and the customer's
 * address, and leaves items, rewards and payment types to the smaller mappers. It needs the store
 * for the clock's offset, the lead time and whether tips are allowed.
 */
import { DateTime } from '@app/core/time/date-time';
import { isSent } from '@app/records/handoff-type';
import { Order, OrderFee } from '@app/records/order';
import { OrderItem, OrderItemOption } from '@app/records/order-item';
import { PaymentMethodType } from '@app/records/payment-method-type';
import { Reward } from '@app/records/reward';
import { VendorID } from '@app/records/vendor-id';
import { plainOrder } from '../plain-order';
import { toLocation } from './novadine-location-mapping';
import {
  NovadineChildItem,
  NovadineCoupon,
  NovadineCustomerLocation,
  NovadineItemsRequest,
  NovadineOrder,
  NovadineOrderItem,
  NovadineOrderReply,
  NovadinePaymentMethod,
} from './novadine-order-records';
import { toHandoffType } from './novadine-service-types';
import { NovadineStore } from './novadine-store-records';
import { fromOrderDateString } from './novadine-time';

/**
 * Orders for the earliest time are asked for a few minutes before `earliest`, which is how they are
 * recognized.
 */
export function toOrder(
  { order, coupons: applied }: NovadineOrderReply,
  store: NovadineStore,
  paymentMethods: NovadinePaymentMethod[] | null,
  customerLocation: NovadineCustomerLocation | null,
  isPlaced = isPaid(order),
): Order {
  const { charges } = order;
  // The sum includes loyalty coupons, while code and rewards are kept apart. A loyalty coupon of
  // 300 and a code worth 200 give 500 cents, the second one's code and one reward. Without coupons
  // the results are 0, null and an empty list.
  const coupons = applied ?? [];
  // If the store doesn't list the order's service, the lead time counts as 0 and tips are allowed.
  const service = store.services.find(({ service_type_id }) => service_type_id === order.service_type_id);
  const toTime = (text: string) => fromOrderDateString(text, store.timezone_offset_mins);
  // With a lead time of 20 at 12:00, this is 12:35. A basket for 12:30 then shows 12:35 and counts
  // as ASAP. A placed order for 12:30 keeps its time but is ASAP too. One for 13:00 stays as it is
  // and isn't ASAP.
  const earliest = new DateTime().addMinutes((service?.lead_time ?? 0) + 15).instant;
  const ready = toTime(order.ready_time);
  const handoffType = toHandoffType(order.service_type_id);

  return {
    ...plainOrder,
    orderID: String(order.order_id),
    handoffType,
    location: toLocation(store),
    items: order.items?.map(toOrderItem) ?? [],
    deliveryAddress: customerLocation && toDeliveryAddress(customerLocation),
    tableNumber: order.table_number,
    specialInstructions: order.comments_to_restaurant,

    // A basket's earliest time moves on while the guest is choosing. A placed order has its own.
    orderReadyTimestamp: ready < earliest && !isPlaced ? earliest : ready,
    earliestReadyTimestamp: earliest,
    isASAP: ready <= earliest,
    orderStatus: order.order_status?.is_completed ? 'completed' : 'in-progress',

    subTotalCents: charges.subtotal_cents,
    taxCents: charges.tax_cents,
    tipCents: charges.tip_cents,
    totalCents: charges.total_cents,
    paidCents: charges.paid_cents,
    balanceCents: charges.balance_cents,
    appliedCouponCents: coupons.reduce((sum, { value }) => sum + value, 0),
    appliedCouponCode: coupons.find(({ is_loyalty }) => !is_loyalty)?.clu ?? null,
    appliedRewards: coupons.filter(({ is_loyalty }) => is_loyalty).map(couponToReward),
    deliveryFee: isSent(handoffType) ? toDeliveryFee(charges.delivery_cents) : null,

    canTip: service?.allow_tip ?? true,
    supportedPaymentTypes: paymentMethods
      ? mapPaymentMethods(paymentMethods)
      : [PaymentMethodType.creditCard],
  };
}

/** Paid orders and open ones look the same except for their charges. */
export function isPaid({ charges }: NovadineOrder): boolean {
  // A balance of 0 isn't enough, since a basket that costs nothing has it too. Paid 1500 with
  // balance 0 is paid, and paid 500 with balance 1000 is still open. A placed order that cost
  // nothing reads as open here, so callers who know better must pass `isPlaced` to toOrder.
  return charges.paid_cents > 0 && charges.balance_cents <= 0;
}

export function toDeliveryFee(feeCents: number): OrderFee {
  return { note: 'Delivery Fee', description: 'Delivery Fee', feeCents };
}

function toDeliveryAddress(address: NovadineCustomerLocation) {
  const { address1, address2, city, state, zip_code: zipCode, latitude, longitude } = address;
  return {
    address1,
    address2: address2 ?? '',
    city,
    state,
    zipCode,
    latitude,
    longitude,
    specialInstructions: null,
  };
}

/**
 * The IDs become strings here, and getUpdateOrderRequest turns them back into numbers, so they
 * have to remain numeric text.
 */
export function toOrderItem(item: NovadineOrderItem): OrderItem {
  return {
    orderItemID: String(item.order_item_id),
    productID: String(item.item_id),
    menuID: String(item.menu_id),
    categoryID: String(item.category_id),
    name: item.item_name,
    longDesc: item.description,
    shortDesc: item.category,
    instructions: item.comment,
    quantity: item.quantity,
    totalCents: toItemTotalCents(item),
    options: item.child_items?.map((child) => childItemToOption(child)) ?? [],
    userID: null,
    guestName: null,
    standardImageURL: null,
    thumbnailImageURL: null,
    isAlcohol: false,
  };
}

/**
 * The unit price is the start of the sum, so an item without options costs quantity times unit
 * price. With a unit price of 900, options of 100 and 50 and a quantity of 2, the total is 2 *
 * 1050 = 2100.
 */
export function toItemTotalCents({ unit_price, quantity, child_items }: NovadineOrderItem): number {
  return quantity * (child_items ?? []).reduce((sum, { extended_price }) => sum + extended_price, unit_price);
}

/**
 * `addedCents` is the option's base price, whereas toItemTotalCents adds up `extended_price`.
 * Don't expect the two to agree.
 */
export function childItemToOption(child: NovadineChildItem): OrderItemOption {
  const optionID = String(child.item_id);
  return {
    optionID,
    brandOptionID: optionID,
    optionGroupID: String(child.pick_list_id),
    modifierCategoryID: child.category_id,
    name: child.item_name,
    addedCents: child.base_price,
    quantity: child.quantity,
    nutritionInfo: {},
  };
}

/**
 * toOrder passes just the loyalty coupons that are already on the order, which is why `isApplied`
 * is fixed. The reward keeps two IDs: the coupon's own and that of its use on this order.
 */
export function couponToReward(coupon: NovadineCoupon): Reward {
  return {
    rewardID: coupon.coupon_id,
    membershipID: coupon.order_item_coupon_id,
    externalRef: coupon.clu,
    name: coupon.name,
    description: coupon.description,
    discountCents: coupon.value,
    isApplied: true,
    redeemInStore: true,
    redeemOnline: true,
    isDollarReward: false,
    isCoupon: false,
    pointCost: 0,
    finePrint: '',
    imageURL: '',
    couponCode: null,
  };
}

/** Cash is left out. It only "pays" orders that cost nothing. */
export function mapPaymentMethods(methods: NovadinePaymentMethod[]): PaymentMethodType[] {
  // flatMap drops a method that returns an empty array. The check for cash comes first, so cash is
  // dropped whatever its schema says. A credit card needs both the flag and the schema, so other
  // kinds of methods vanish here.
  const types = methods.flatMap(({ name, schema, is_credit_card }) => {
    const kind = schema?.toLowerCase();
    if (name?.toLowerCase() === 'cash') return [];
    if (kind === 'gift_card') return PaymentMethodType.giftCard;
    return is_credit_card && kind === 'credit_card' ? PaymentMethodType.creditCard : [];
  });
  // Several methods can map to the same type. The set keeps the first of each and their order.
  return [...new Set(types)];
}

/**
 * The `quantity` argument counts, not `item.quantity`, so a caller can send a new amount with the
 * old item. Option quantities are multiplied by it: an option taken 2 times on 3 units is sent as
 * 6.
 */
export function getUpdateOrderRequest(
  item: OrderItem,
  customerID: VendorID | null,
  quantity: number,
): NovadineItemsRequest {
  const menu_id = Number(item.menuID);
  return {
    customer_id: customerID,
    items: [
      {
        comment: item.instructions,
        menu_id,
        item_id: Number(item.productID),
        category_id: Number(item.categoryID),
        quantity,
        child_items: item.options.map((option) => ({
          categoryId: Number(option.modifierCategoryID),
          itemId: Number(option.optionID),
          menu_id,
          pickListId: Number(option.optionGroupID),
          quantity: option.quantity * quantity,
        })),
      },
    ],
  };
}
