import { GiftCardBalance } from './gift-card-balance';
import { VendorID } from './vendor-id';

/** A gift card that pays a part of the order, or all of it. Of saved ones only the last digits are known. */
export interface AppliedGiftCard extends Pick<GiftCardBalance, 'balanceCents' | 'cardNumber' | 'pinNumber'> {
  /** The member's saved card. */
  savedCardID: VendorID | null;
  /** The member wants to keep it. */
  isKept: boolean;
}
