import { type Basket, isDelivered } from './basket';
import { checkCoupon } from './coupon';
import { deliveryProblem } from './delivery';
import { checkTimeWanted } from './ready-time';
import { Refusal } from './refusal';

/** Refuses what the restaurant can't make or bring. */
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

  const missing = lines.find(
    ({ product }) => product.unavailable || product.unavailableHandoffs?.includes(handoff),
  );
  if (missing) {
    throw new Refusal(`${missing.product.name} is not available for this order. Please remove it.`);
  }
  const reward = rewards.find(
    ({ products }) => products.length && !lines.some(({ product }) => products.includes(product.id)),
  );
  if (reward) {
    throw new Refusal(`Please add what the reward "${reward.name}" is for.`);
  }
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
