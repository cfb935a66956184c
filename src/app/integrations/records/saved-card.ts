import { VendorID } from './vendor-id';

/** A payment method saved on the member's ordering account. */
export interface SavedCard {
  savedCardID: VendorID;
  description: string;
  /** The vendor's word for the kind of card, often its brand. */
  type: string;
  lastFourDigits: string;
  /** First day of the expiry month, at local midnight; null for cards that don't expire. */
  cardExpiration: Date | null;
  isDefault: boolean;
  isRemovable: boolean;
  isGiftCard?: boolean;
  /** Null when the vendor reports no balance. */
  balanceCents?: number | null;
}
