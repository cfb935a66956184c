import { environment } from '@environments/environment';
import { remembered } from '@app/core/storage/remembered';
import { base64DecodeXOR } from './coupon-code';

export interface LinkOffers {
  /** Encoded, as in the brands' links. */
  coupon?: string;
  reward?: string;
  product?: string;
  category?: string;
}

/** Keeps the offers in a link until a page uses them: the checkout, the rewards or the menu. */
export function keepOffers({ coupon, reward, product, category }: LinkOffers): void {
  if (coupon) {
    const code = base64DecodeXOR(decodeURIComponent(coupon), environment.couponLinkKey);
    remembered.linkedCoupon.set(code);
  }
  if (reward) remembered.linkedReward.set(reward);
  // A link to a dish or category takes the place of the last one.
  if (product || category) {
    remembered.linkedProduct.clear();
    remembered.linkedCategory.clear();
  }
  if (product) remembered.linkedProduct.set(product);
  if (category) remembered.linkedCategory.set(category);
}
