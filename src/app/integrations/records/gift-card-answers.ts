// The vendor's answers about gift cards, kept as they come. Amounts are dollars.

/** Fields of every answer by which the vendor refuses a request. */
export interface GiftCardRefusal {
  errorCode?: string;
  errorMessage?: string;
}

export interface GiftCardPriceCalculation {
  order: {
    totalPrice: string | number;
    promotionItemCount: number;
    /** Null when the order earns none. */
    promotionItems: GiftCardPromotion[] | null;
  };
}

export interface GiftCardPromotion {
  /** The whole address: the provider completes what the vendor leaves out. */
  imageUrl: string;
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
  transactionDatetime: string;
  storeName: string;
  /** The check number at the point of sale; may be empty. */
  posTransactionNumber: string;
  transactionType: string;
  /** The first entry's `redeemed` is the amount redeemed. */
  walletDetails: { redeemed: number }[];
}
