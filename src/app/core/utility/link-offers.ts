import { environment } from '@environments/environment';
import { remembered } from '@app/core/storage/remembered';
import { base64DecodeXOR } from './coupon-code';

export interface LinkOffers {
  /** Scrambled, as the brands put it into their links. */
  coupon?: string;
  reward?: string;
  product?: string;
  category?: string;
}

/** What a link offers waits for the page that takes it up: the checkout, the rewards or the menu. */
export function keepOffers({ coupon, reward, product, category }: LinkOffers): void {
  if (coupon) {
    const code = base64DecodeXOR(decodeURIComponent(coupon), environment.couponLinkKey);
    remembered.linkedCoupon.set(code);
  }
  if (reward) remembered.linkedReward.set(reward);
  if (product) remembered.linkedProduct.set(product);
  if (category) remembered.linkedCategory.set(category);
}
