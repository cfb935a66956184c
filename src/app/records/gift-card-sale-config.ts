import { VendorID } from './vendor-id';

/** The cards and amounts that a program sells. Amounts are in dollars. */
export interface GiftCardSaleConfig {
  /** The vendor's item code of the card. */
  id: VendorID | null;
  cardDesigns: GiftCardDesign[];
  cardValues: GiftCardValues | null;
  /** Empty for e-mailed cards. */
  shippingMethods: GiftCardShippingMethod[];
}

export interface GiftCardDesign {
  id: VendorID;
  label: string;
  description: string;
  imageURL?: string;
}

export interface GiftCardValues {
  initialPrice: number;
  /** Without limits any amount can be bought. */
  lowerLimit?: number;
  upperLimit?: number;
  /** Preset amounts. */
  priceIntervals: number[];
  allowCustomerChoice: boolean;
}

export interface GiftCardShippingMethod {
  label: string;
  code: string;
  price: number;
}
