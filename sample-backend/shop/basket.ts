import type { Brand, Coupon, Handoff, OptionFacts, ProductFacts, Restaurant, RewardFacts } from '../brand';
import type { WallTime } from './opening-hours';
import { Refusal } from './refusal';

/** Its lists are replaced and never changed, so `{ ...basket }` is a full copy. */
export interface Basket {
  id: string;
  brand: Brand;
  restaurant: Restaurant;
  handoff: Handoff;
  /** With "held" the kitchen waits until the guest releases the order. */
  timeWanted: WallTime | 'asap' | 'held';
  lines: BasketLine[];
  tipCents: number;
  coupon: AppliedCoupon | null;
  rewards: RewardFacts[];
  donationCents: number;
  address: Address | null;
  /** Answers to the restaurant's questions by their id. */
  answers: Record<number, string>;
  /** What the restaurant reads beside the order. */
  comment: string | null;
  /** The placed order that this one will replace. */
  replacedOrderID: string | null;
  /** Set when the basket is paid. After that it can't be changed. */
  orderID: string | null;
}

export interface AppliedCoupon extends Coupon {
  /** The coupon is a member's reward, which is spent with the order. */
  reward?: RewardFacts;
  isSpent?: () => boolean;
}

export interface BasketLine {
  id: number;
  product: ProductFacts;
  quantity: number;
  choices: Choice[];
  recipient: string | null;
  instructions: string | null;
}

export interface Choice {
  option: OptionFacts;
  quantity: number;
  /** The level of nesting below the product. */
  indent: number;
}

export interface Address {
  street: string;
  building?: string | null;
  city: string;
  zip: string;
  instructions?: string | null;
}

export function newBasket(brand: Brand, restaurant: Restaurant): Basket {
  checkTakesOrders(restaurant);
  return {
    id: crypto.randomUUID(),
    brand,
    restaurant,
    handoff: restaurant.handoffs[0],
    timeWanted: 'asap',
    lines: [],
    tipCents: 0,
    coupon: null,
    rewards: [],
    donationCents: 0,
    address: null,
    answers: {},
    comment: null,
    replacedOrderID: null,
    orderID: null,
  };
}

export function checkTakesOrders({ name, isLive }: Restaurant): void {
  if (!isLive) {
    throw new Refusal(`${name} doesn't take orders online at the moment.`);
  }
}

export function isDelivered({ handoff }: Pick<Basket, 'handoff'>): boolean {
  return handoff === 'delivery' || handoff === 'dispatch';
}
