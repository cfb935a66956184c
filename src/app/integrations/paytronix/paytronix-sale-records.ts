/*
 * Describes the data of a Paytronix sale: the items on offer with their styles and prices, the
 * groups in which they are ordered, the priced total, and a card's history. Offer and order meet
 * in the codes, since an order item names the item by `code` and the style by `styleCode`. These
 * are types only, so nothing is checked at run time.
 */
import { GiftCardTransaction, GiftCardTransactionHistory } from '@app/records/gift-card-answers';
import { VendorID } from '@app/records/vendor-id';

/** The gift cards or rewards that a program sells. */
export interface PaytronixSaleConfig {
  program?: {
    itemConfigs?: PaytronixItem[];
    shippingOptions?: { label: string; code: string; price: number }[];
  };
}

export interface PaytronixItem {
  code: VendorID;
  label: string;
  description: string;
  /**
   * Convert it before calculating, since it may be text: `'5' + 1` gives `'51'`.
   */
  price?: string | number;
  imageUrl?: string;
  thumbnailImageUrl?: string;
  /** The reward that the member gets for it. */
  onCardRewardWalletCode?: VendorID;
  initialPrice?: number;
  priceRangeHigh?: number;
  priceRangeLow?: number;
  priceList?: number[];
  customPriceEnabled?: boolean;
  styles?: PaytronixStyle[] | null;
}

export interface PaytronixStyle {
  code: VendorID;
  label: string;
  description: string;
  imageUrl?: string;
}

/** Several items for one recipient. */
export interface PaytronixItemGroup {
  groupNumber: number;
  /**
   * Null must be written out here, because the compiler rejects a group without this key.
   */
  recipient: { firstName: string; lastName: string; email: string; phone: string } | null;
  deliveryDate: string | null;
  orderItems: {
    itemNumber: number;
    code: VendorID | null | undefined;
    styleCode: VendorID | null | undefined;
    quantity: number;
    value?: string | number;
  }[];
  personalizedFrom: string | null;
  personalizedTo: string | null;
  personalizedMessage: string | null;
}

export interface PaytronixPricedSale {
  order: { totalPrice: string | number };
}

/** What was paid with a gift card. */
export interface PaytronixCardHistory extends Omit<GiftCardTransactionHistory, 'transactions'> {
  /**
   * Left out of the inherited record and declared anew, so that the date can be typed as text.
   */
  transactions?: (Omit<GiftCardTransaction, 'transactionDatetime'> & { transactionDatetime: string })[];
}
