import type { Coupon } from '../brand';
import type { Basket } from './basket';
import { priceBasket } from './pricing';
import { Refusal } from './refusal';
import { refusedCoupons } from './triggers';

/** Finds the coupon for a typed code. Refuses it if the basket doesn't meet its conditions. */
export function findCoupon(basket: Basket, typed: string): Coupon {
  const code = typed.trim().toUpperCase();
  const coupon = basket.brand.coupons.find((each) => each.code === code);
  if (!coupon) {
    throw new Refusal(refusedCoupons[code] ?? "We don't know this coupon code.");
  }
  checkCoupon(basket, coupon);
  return coupon;
}

export function checkCoupon(basket: Basket, { minimumCents = 0 }: Coupon): void {
  if (priceBasket(basket).subtotal < minimumCents) {
    throw new Refusal(`This coupon is for orders of $${minimumCents / 100} and more.`);
  }
}
