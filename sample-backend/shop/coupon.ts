/*
 * Looks up coupons and tests their conditions against the basket. The checks return nothing and
 * throw a `Refusal` if a condition isn't met. They run when a code is typed and again in
 * `checkBasket`, since the lines may have changed in between.
 */
import type { RewardFacts } from '../brand';
import type { AppliedCoupon, Basket } from './basket';
import { brandIDOf } from './menu';
import { priceBasket } from './pricing';
import { Refusal } from './refusal';
import { refusedCoupons } from './triggers';

/**
 * Finds the coupon for a typed code, which may be that of a member's reward. Refuses it if the basket doesn't
 * meet its conditions.
 */
export function findCoupon(
  basket: Basket,
  typed: string,
  findReward: (code: string) => AppliedCoupon | undefined,
): AppliedCoupon {
  const code = typed.toUpperCase();
  // The brand's coupons come first, so `findReward` is asked only for a code that none of them
  // has.
  const coupon = basket.brand.coupons.find((each) => each.code === code) ?? findReward(code);
  if (!coupon) {
    throw new Refusal(refusedCoupons[code] ?? "We don't know this coupon code.");
  }
  checkCoupon(basket, coupon);
  return coupon;
}

export function checkCoupon(basket: Basket, { minimumCents = 0, reward, isSpent }: AppliedCoupon): void {
  if (priceBasket(basket).subtotal < minimumCents) {
    throw new Refusal(`This coupon is for orders of $${minimumCents / 100} and more.`);
  }
  // Asked anew at each check, so a coupon that was spent after it was added is refused too.
  if (isSpent?.()) throw new Refusal(refusedCoupons['USED']);
  if (reward) checkRewards(basket, [reward]);
}

export function checkRewards({ lines }: Basket, rewards: RewardFacts[]): void {
  // One matching line is enough for a reward, and a reward without products fits any basket.
  const reward = rewards.find(
    ({ products }) => products.length && !lines.some(({ product }) => products.includes(brandIDOf(product))),
  );
  if (reward) {
    throw new Refusal(`Please add what the reward "${reward.name}" is for.`);
  }
}
