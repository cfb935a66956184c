/*
 * Works out what a basket costs, in steps that build on each other. The lines give the subtotal,
 * rewards and then the coupon reduce it, and tax is charged on the rest. Fees, delivery, tip and
 * donation are added untaxed.
 */
import type { RewardFacts } from '../brand';
import { type Basket, type BasketLine, isDelivered } from './basket';
import { brandIDOf } from './menu';

/** All amounts are in whole cents. */
interface Totals {
  subtotal: number;
  /** The discounts of rewards and the coupon. Together they are never more than the price of the items. */
  discounts: Amount[];
  tax: number;
  fees: Amount[];
  deliveryFee: number;
  total: number;
}

export interface Amount {
  description: string;
  note?: string;
  cents: number;
}

export function priceBasket(basket: Basket): Totals {
  const { restaurant, lines, tipCents, donationCents } = basket;
  const subtotal = sum(lines.map(priceLine));
  const discounts = discountsOf(basket, subtotal);
  const taxed = subtotal - total(discounts);
  // Rounded once for the whole basket: 2000 cents less 500 of discounts, at 8 percent, make 120 of
  // tax.
  const tax = Math.round((taxed * restaurant.taxPercent) / 100);
  const fees = feesOf(basket);
  const deliveryFee = isDelivered(basket) ? restaurant.deliveryFeeCents : 0;

  return {
    subtotal,
    discounts,
    tax,
    fees,
    deliveryFee,
    total: taxed + tax + total(fees) + deliveryFee + tipCents + donationCents,
  };
}

/** Options are charged for each unit of the product. */
export function priceLine({ product, quantity, choices }: BasketLine): number {
  // Two units at 1000 cents, each with a 50-cent option chosen twice, cost 2 * (1000 + 100) =
  // 2200.
  const options = choices.map((choice) => choice.option.priceCents * choice.quantity);
  return quantity * (product.priceCents + sum(options));
}

/** The coupon applies to the amount that is left after the rewards. */
function discountsOf({ rewards, coupon, lines }: Basket, subtotal: number): Amount[] {
  // Shared by the takeOff calls, so their order matters: of 1000 cents, a reward of 800 leaves
  // 200, and a following one of 500 takes just those 200.
  let left = subtotal;
  const takeOff = (description: string, cents: number): Amount => {
    const taken = Math.min(left, cents);
    left -= taken;
    return { description, cents: taken };
  };

  const takeOffReward = (reward: RewardFacts) => {
    const free = lines.find(({ product }) => reward.products.includes(brandIDOf(product)));
    // Without an amount of its own, a reward takes off one unit of the first matching line,
    // options excluded. If nothing matches, it is still listed, with 0 cents.
    return takeOff(reward.name, reward.cents ?? free?.product.priceCents ?? 0);
  };

  const discounts = rewards.map(takeOffReward);
  if (coupon?.reward) {
    discounts.push(takeOffReward(coupon.reward));
  } else if (coupon) {
    // A fixed amount wins over a percentage.
    const cents = coupon.cents ?? Math.round((left * (coupon.percent ?? 0)) / 100);
    discounts.push(takeOff(coupon.code, cents));
  }
  return discounts;
}

function feesOf({ restaurant, handoff, lines }: Basket): Amount[] {
  const cents = restaurant.bagFeeCents;
  return cents && lines.length && handoff !== 'dinein'
    ? [{ description: 'Bag fee', note: 'The city asks for it.', cents }]
    : [];
}

export function total(amounts: Amount[]): number {
  return sum(amounts.map(({ cents }) => cents));
}

function sum(numbers: number[]): number {
  return numbers.reduce((total, number) => total + number, 0);
}
