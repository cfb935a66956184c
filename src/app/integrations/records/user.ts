import { Address } from './location';

/** The person using the app. A guest has only `userID` and `isGuest`. */
export interface User {
  /** What the user provider knows the member by; null for an anonymous guest. */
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
  /** What the register scans as barcode. */
  userAsBarcode?: string | null;
  /** What the register scans as QR code. */
  userAsQrCode?: string | null;
  /** The loyalty card's number. */
  cardNumber?: string | null;
  favoriteLocation?: LoyaltyLocation | null;
  addresses?: Omit<Address, 'latitude' | 'longitude'>[];
  /** The loyalty vendor's own record, from which the brand's extra account fields are read. */
  providerSpecificFields?: Record<string, unknown>;
  connectedWithFacebook?: boolean;
  connectedWithApple?: boolean;
}

/** A restaurant as the loyalty program knows it. */
export interface LoyaltyLocation {
  /** The loyalty vendor's id of the restaurant. */
  locationID: string;
  name: string;
  address: Omit<Address, 'crossStreet'>;
}
