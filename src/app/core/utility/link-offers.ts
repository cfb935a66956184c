import { environment } from '@environments/environment';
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
    sessionStorage.setItem('coupon', code);
  }
  if (reward) sessionStorage.setItem('reward', reward);
  if (product) sessionStorage.setItem('product', product);
  if (category) sessionStorage.setItem('category', category);
}
