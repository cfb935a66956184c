import { VendorID } from './vendor-id';

/** A payment method saved in the member's account at the ordering vendor. */
export interface SavedCard {
  savedCardID: VendorID;
  description: string;
  /** The vendor's name for the kind of card, often its brand. */
  type: string;
  lastFourDigits: string;
  /** The first day of the month of expiry, at local midnight; null if the card doesn't expire. */
  cardExpiration: Date | null;
  isDefault: boolean;
  isRemovable: boolean;
  isGiftCard?: boolean;
  /** Null if the vendor tells no balance. */
  balanceCents?: number | null;
}
