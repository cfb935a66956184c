// The vendor's answers about gift cards, unchanged. Amounts are in dollars.

/** These fields are in every answer that refuses a request. */
export interface GiftCardRefusal {
  errorCode?: string;
  errorMessage?: string;
}

export interface GiftCardPriceCalculation {
  order: {
    totalPrice: string | number;
    promotionItemCount: number;
    /** Null if the order earns no promotion. */
    promotionItems: GiftCardPromotion[] | null;
  };
}

export interface GiftCardPromotion {
  /** The complete address, also where the vendor's answer has only a part of it. Some have no picture. */
  imageUrl?: string | null;
  itemLabel: string;
  promotionLabel: string;
  description: string;
  price: string | number;
  quantity: number;
}

export interface GiftCardSale extends GiftCardRefusal {
  order?: {
    orderNumber: string;
    saleGroups: {
      saleItems: {
        price: string;
        createdCard: { printedCardNumber: string; regCode: string }[];
      }[];
    }[];
  };
}

export interface GiftCardTransactionHistory extends GiftCardRefusal {
  svCurrentBalance?: number;
  maskedCardNumber?: string;
  transactions?: GiftCardTransaction[];
}

export interface GiftCardTransaction {
  transactionID: string | number;
  /** Null if the vendor's text can't be read. */
  transactionDatetime: Date | null;
  storeName: string;
  /** The check number at the point of sale; may be empty. */
  posTransactionNumber: string;
  transactionType: string;
  /** The first entry's `redeemed` is the amount redeemed. */
  walletDetails?: { redeemed: number }[];
}
