/*
 * Runs a series of checks that throw a `Refusal`, so the first failure ends the run and the guest
 * gets a single message. A basket that passes gives no result. `checkHandoff` takes the handoff
 * beside the basket, so it can also test one that the basket doesn't have.
 */
import type { Handoff } from '../brand';
import { type Basket, isDelivered } from './basket';
import { checkCoupon, checkRewards } from './coupon';
import { deliveryProblem } from './delivery';
import { checkTimeWanted } from './ready-time';
import { Refusal } from './refusal';

/** Refuses a basket that the restaurant can't make or deliver. */
export function checkBasket(basket: Basket): void {
  const { restaurant, handoff, lines, rewards, coupon, address } = basket;
  if (!lines.length) {
    throw new Refusal('Your basket is empty.');
  }
  if (!restaurant.handoffs.includes(handoff)) {
    throw new Refusal(
      `${restaurant.name} doesn't offer this way of getting your order. Please choose another.`,
    );
  }
  checkTimeWanted(basket);

  const missing = lines.find(({ product }) => product.unavailable);
  if (missing) {
    throw new Refusal(`${missing.product.name} is not available at the moment. Please remove it.`);
  }
  checkHandoff(basket, handoff);
  // These are the rewards in the basket's own list. One that came as a coupon is checked by
  // `checkCoupon`.
  checkRewards(basket, rewards);
  if (coupon) {
    checkCoupon(basket, coupon);
  }
  if (isDelivered(basket)) {
    const problem = address ? deliveryProblem(restaurant, handoff, address) : 'Please tell us your address.';
    if (problem) {
      throw new Refusal(problem);
    }
  }
}

/**
 * Names all products that the restaurant doesn't sell with this handoff, because the app offers to remove
 * them.
 */
export function checkHandoff({ lines }: Basket, handoff: Handoff): void {
  // The set holds each product object once, so two lines with the same one name it once in the
  // message.
  const products = new Set(lines.map(({ product }) => product));
  const refused = [...products].filter(({ unavailableHandoffs }) => unavailableHandoffs?.includes(handoff));
  if (refused.length) {
    throw new Refusal(`${refused.map(({ name }) => name).join(', ')} are not available for ${handoff}`);
  }
}
