import type { Brand, Coupon, Handoff, OptionFacts, ProductFacts, Restaurant, RewardFacts } from '../../brand';
import type { WallTime } from '../../opening-hours';
import { OloError } from './olo-error';

/** Its lists are replaced, never changed, so that a basket is copied with `{ ...basket }`. */
export interface Basket {
  id: string;
  brand: Brand;
  restaurant: Restaurant;
  handoff: Handoff;
  /** "manualfire" holds the order until the guest releases it to the kitchen. */
  timeWanted: WallTime | 'asap' | 'manualfire';
  lines: BasketLine[];
  tipCents: number;
  coupon: Coupon | null;
  rewards: RewardFacts[];
  donationCents: number;
  address: BasketAddress | null;
  /** Answers to the restaurant's questions by their id. */
  answers: Record<number, string>;
  /** The placed order that this one is to take the place of. */
  replacedOrderID: string | null;
  /** Set once it is paid; from then on nothing about the basket changes. */
  orderID: string | null;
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
  /** How deep the option lies under the product. */
  indent: number;
}

export interface BasketAddress {
  streetaddress: string;
  building?: string | null;
  city: string;
  zipcode: string;
  specialinstructions?: string | null;
}

export function newBasket(brand: Brand, restaurant: Restaurant): Basket {
  if (!restaurant.isLive) {
    throw new OloError(`${restaurant.name} doesn't take orders online at the moment.`);
  }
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
    replacedOrderID: null,
    orderID: null,
  };
}

export function isDelivered({ handoff }: Pick<Basket, 'handoff'>): boolean {
  return handoff === 'delivery' || handoff === 'dispatch';
}
