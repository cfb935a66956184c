import { GiftCardPriceCalculation, GiftCardTransactionHistory } from '@app/records/gift-card-answers';
import { GiftCardOrder } from '@app/records/gift-card-order';
import { GiftCardSaleConfig } from '@app/records/gift-card-sale-config';
import { StoredValueCardInfo } from '@app/records/stored-value-card-info';
import { StateContext } from '@ngxs/store';

/** Amounts are dollars. */
export interface GiftCardOrderStateModel {
  /** The cards and amounts that the chosen program sells. */
  saleConfig: GiftCardSaleConfig | null;
  /** The order that the guest is putting together. */
  order: GiftCardOrder | null;
  /** The vendor's prices for it. */
  calculateResponse: GiftCardPriceCalculation | null;
  /** What they add to the values of the cards, or take off if it is negative. */
  surcharge: number;

  /** The last order that was bought: its number and its first card. */
  previousOrder: GiftCardOrder | null;
  confirmation: string | null;
  newCard: StoredValueCardInfo | null;

  /** The card whose balance was asked for last. */
  cardBalance: number | null;
  transactionHistory: GiftCardTransactionHistory | null;
}

export const giftCardOrderDefaults: GiftCardOrderStateModel = {
  saleConfig: null,
  order: null,
  calculateResponse: null,
  surcharge: 0,
  previousOrder: null,
  confirmation: null,
  newCard: null,
  cardBalance: null,
  transactionHistory: null,
};

export type GiftCardOrderContext = StateContext<GiftCardOrderStateModel>;
