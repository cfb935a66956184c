import { GiftCardBalance } from './gift-card-balance';
import { VendorID } from './vendor-id';

/** A gift card that pays a part of the order or all of it. Only the last digits of saved cards are known. */
export interface AppliedGiftCard extends Pick<GiftCardBalance, 'balanceCents' | 'cardNumber' | 'pinNumber'> {
  /** The id of the member's saved card. */
  savedCardID: VendorID | null;
  /** The member wants to save the card. */
  isKept: boolean;
}
