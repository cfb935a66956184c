import { Address } from './location';

/** The person using the app. A guest has only `userID` and `isGuest`. */
export interface User {
  /** The member's id at the user provider; null for an anonymous guest. */
  userID: string | null;
  isGuest: boolean;
  firstName?: string;
  lastName?: string;
  email?: string;
  phoneNumber?: string | null;
  /** At local midnight. */
  birthday?: Date | null;
  emailOptIn?: boolean;
  sMSOptIn?: boolean;
  loyaltyOptIn?: boolean | null;
  pushOptIn?: boolean | null;
  /** The text of the barcode that the till scans. */
  userAsBarcode?: string | null;
  /** The text of the QR code that the till scans. */
  userAsQrCode?: string | null;
  /** The loyalty card's number. */
  cardNumber?: string | null;
  favoriteLocation?: LoyaltyLocation | null;
  addresses?: Omit<Address, 'latitude' | 'longitude'>[];
  /** The loyalty vendor's own record, which holds the brand's extra account fields. */
  providerSpecificFields?: Record<string, unknown>;
  connectedWithFacebook?: boolean;
  connectedWithApple?: boolean;
}

/** A restaurant in the loyalty program's records. */
export interface LoyaltyLocation {
  /** The loyalty vendor's id of the restaurant. */
  locationID: string;
  name: string;
  address: Omit<Address, 'crossStreet'>;
}
