import { GiftCardProgramType } from './gift-card-program-type';
import { VendorID } from './vendor-id';

/** An order of gift cards. Amounts are in dollars. */
export interface GiftCardOrder {
  /** Null until a program is chosen. */
  orderType: GiftCardProgramType | null;
  giftCards: GiftCardOrderItem[];
  subTotal: number;
  /** Without shipping. */
  total: number;
  paymentInfo: GiftCardPaymentInfo | null;
  billingInfo: GiftCardBillingInfo | null;
  shippingInfo: GiftCardShippingInfo | null;
}

export interface GiftCardOrderItem {
  /** The sale's item code; missing if a card is reloaded. */
  id?: VendorID | null;
  /** Id of the chosen design. */
  design?: VendorID;
  image?: string | null;
  value: string | number;
  quantity: number;
  sender?: string;
  recipient?: string;
  recipientEmail?: string;
  message?: string;
  /** Null sends the card at once. */
  deliveryDate?: string | null;
  /** The card to reload. */
  cardNumber?: string;
}

export interface GiftCardPaymentInfo {
  cardName: string;
  expirationDate: { month: string; year: string };
  zipCode: string | number;
  /** The token of the card that pays. Its number never reaches the app. */
  paymentToken?: string;
}

export interface GiftCardBillingInfo {
  firstName: string;
  lastName: string;
  emailAddress: string;
  phoneNumber: string;
  address: GiftCardAddress;
}

export interface GiftCardShippingInfo extends GiftCardBillingInfo {
  /** Code of the shipping method. */
  shippingMethod: string;
  shippingPrice: number;
}

export interface GiftCardAddress {
  streetAddress: string;
  suiteNo: string;
  city: string;
  state: string;
  zipCode: string;
  country?: string;
}
