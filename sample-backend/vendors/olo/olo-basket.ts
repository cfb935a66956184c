/*
 * Turns the shop's basket into the record that the app expects from Olo. Prices are worked out
 * anew from the basket at each conversion, and amounts change from cents to dollars on the way.
 * The fields shared with placed orders come from a function of their own, to which the basket adds
 * its lines, time, coupon, rewards and questions.
 */
import type { OloBasket, OloBasketProduct } from '@app/integrations/olo/olo-basket-records';
import type { Basket, BasketLine } from '../../shop/basket';
import { toDollars } from '../../shop/money';
import { type Amount, priceBasket, priceLine, total } from '../../shop/pricing';
import { earliestReadyTime } from '../../shop/ready-time';
import { toOloAddress } from './olo-address';
import { toOloAppliedReward } from './olo-reward';
import { toOloTime } from './olo-time';
import { basketQuestions } from './questions';

export function toOloBasket(basket: Basket): OloBasket {
  const { restaurant, timeWanted, coupon, rewards } = basket;
  return {
    ...toOloEssentials(basket),
    id: basket.id,
    timemode: toTimeMode(basket),
    timewanted: typeof timeWanted === 'number' ? toOloTime(timeWanted) : null,
    earliestreadytime: toOloTime(earliestReadyTime(restaurant)),
    products: basket.lines.map(toOloBasketProduct),
    coupon: coupon && { couponcode: coupon.code },
    appliedrewards: rewards.map(toOloAppliedReward),
    discounts: priceBasket(basket).discounts.map(toOloAmount),
    customfields: basketQuestions(basket),
    allowstip: basket.handoff !== 'drivethru',
  };
}

/** The fields that baskets and placed orders have in common. */
export function toOloEssentials(basket: Basket) {
  // Without a donation, the spread below adds neither of its two fields. With one, `donations`
  // shows the brand's amount and `totaldonations` what this basket gives.
  const { brand, address, restaurant, handoff } = basket;
  const totals = priceBasket(basket);
  return {
    vendorid: restaurant.id,
    deliverymode: handoff,
    subtotal: toDollars(totals.subtotal),
    taxes: [{ tax: toDollars(totals.tax) }],
    tip: toDollars(basket.tipCents),
    total: toDollars(totals.total),
    discount: toDollars(total(totals.discounts)),
    fees: totals.fees.map(toOloAmount),
    customerhandoffcharge: toDollars(totals.deliveryFee),
    ...(brand.donation && {
      donations: [toOloAmount(brand.donation)],
      totaldonations: toDollars(basket.donationCents),
    }),
    deliveryaddress: address && toOloAddress(address),
  };
}

/**
 * The cost of the line comes from priceLine, while each choice shows the price of a single option,
 * whatever its quantity.
 */
export function toOloBasketProduct(line: BasketLine): OloBasketProduct {
  return {
    id: line.id,
    productid: line.product.id,
    name: line.product.name,
    quantity: line.quantity,
    totalcost: toDollars(priceLine(line)),
    recipient: line.recipient,
    specialinstructions: line.instructions,
    choices: line.choices.map(({ option, quantity, indent }) => ({
      optionid: option.id,
      name: option.name,
      quantity,
      indent,
      cost: toDollars(option.priceCents),
    })),
  };
}

/**
 * A number is a chosen time and becomes "advance"; "held" is the shop's word for Olo's
 * "manualfire".
 */
export function toTimeMode({ timeWanted }: Basket): string {
  return typeof timeWanted === 'number' ? 'advance' : timeWanted === 'held' ? 'manualfire' : 'asap';
}

/**
 * Swaps cents for a dollar amount and keeps all other fields. The type parameter hides
 * TypeScript's own Record within this function.
 */
function toOloAmount<Record extends Amount>({ cents, ...others }: Record) {
  return { ...others, amount: toDollars(cents) };
}
