import {
  AddDonation,
  AddPromoCode,
  AddTip,
  RedeemReward,
  RemoveFromOrder,
  RemovePromoCode,
  RemoveReward,
  SetHandoffType,
  SetOrderReadyTime,
  UpdateBasketItem,
} from '@app/actions/order.actions';
import { Order } from '@app/records/order';
import { OrderChanged, isSameOrder } from '@app/records/order-changed';
import { OrderItem } from '@app/records/order-item';

/** What the page shows when the guest presses the button. They pay this, and nothing else. */
export interface AgreedBasket {
  order: Order;
  /** The part of the price that gift cards and the loyalty account pay. */
  coveredCents: number;
}

const discountChanges = [AddPromoCode, RemovePromoCode, RedeemReward, RemoveReward];
export const productChanges = [RemoveFromOrder, UpdateBasketItem];
/** The changes that guests make at the checkout. */
export const guestChanges = [
  ...discountChanges,
  ...productChanges,
  AddDonation,
  AddTip,
  SetHandoffType,
  SetOrderReadyTime,
];
export type GuestChange = InstanceType<(typeof guestChanges)[number]>;

/**
 * Answers `now` if it holds only what was agreed and the guest's own changes since, with all that follows from
 * them. Throws if another tab or the others of a group have changed anything else. A lower price alone stops
 * nobody.
 */
export function agreeTo(agreed: AgreedBasket, now: AgreedBasket, own: GuestChange[] = []): AgreedBasket {
  const { order } = now;
  const expected = { ...withChanges(agreed.order, order, own), totalCents: order.totalCents };
  const isCovered = now.coveredCents >= Math.min(agreed.coveredCents, order.totalCents);
  if (isCovered && isSameOrder(expected, order) && isPriceAgreed(agreed.order, order, own)) return now;
  throw new OrderChanged(order);
}

/**
 * The address and the times of a chosen handoff, and the time itself, are up to the vendor. If the app then
 * suggests another time, the guest has to see it first.
 */
function withChanges(agreed: Order, now: Order, own: GuestChange[]): Order {
  const handoff = own.filter((change) => change instanceof SetHandoffType).at(-1);
  const time = own.filter((change) => change instanceof SetOrderReadyTime).at(-1);
  const hasNewTime = time ? !time.isSuggested : handoff;
  const { deliveryAddress, orderReadyTimestamp, earliestReadyTimestamp } = now;
  return {
    ...agreed,
    items: own.reduce(withChangedLine, agreed.items),
    ...(handoff && { handoffType: handoff.handoffType, deliveryAddress }),
    ...(hasNewTime && { orderReadyTimestamp, earliestReadyTimestamp }),
  };
}

function withChangedLine(items: OrderItem[], change: GuestChange): OrderItem[] {
  if (change instanceof RemoveFromOrder) {
    return items.filter(({ orderItemID }) => orderItemID !== change.item.orderItemID);
  }
  if (!(change instanceof UpdateBasketItem)) return items;
  const { product, quantity } = change;
  return items.map((line) => (line.orderItemID === product.orderItemID ? { ...line, quantity } : line));
}

/** The price may only rise by what the guest has chosen. */
function isPriceAgreed(agreed: Order, now: Order, own: GuestChange[]): boolean {
  if (now.totalCents <= agreed.totalCents) return true;
  const tips = own.filter((change) => change instanceof AddTip).map(({ tipAmount }) => tipAmount * 100);
  const donations = own.filter((change) => change instanceof AddDonation).map(({ amount }) => amount);
  // Vendors round half a cent up or down.
  if (now.tipCents >= Math.max(agreed.tipCents, ...tips) + 1) return false;
  if (now.donationsTotal > Math.max(agreed.donationsTotal, ...donations)) return false;

  if (own.some((change) => discountChanges.some((type) => change instanceof type))) return true;
  const changesFood = own.some((change) => !(change instanceof AddTip || change instanceof AddDonation));
  return changesFood ? keepsDiscounts(agreed, now) : foodCents(now) <= foodCents(agreed);
}

function keepsDiscounts(agreed: Order, now: Order): boolean {
  const isCouponKept = !agreed.appliedCouponCode || agreed.appliedCouponCode === now.appliedCouponCode;
  return isCouponKept && now.appliedRewards.length >= agreed.appliedRewards.length;
}

function foodCents({ totalCents, tipCents, donationsTotal }: Order): number {
  return totalCents - tipCents - Math.round(donationsTotal * 100);
}
