import {
  GiftCardPriceCalculation,
  GiftCardTransactionHistory,
} from '@app/integrations/records/gift-card-answers';
import { GiftCardOrder } from '@app/integrations/records/gift-card-order';
import { GiftCardSaleConfig } from '@app/integrations/records/gift-card-sale-config';
import { StoredValueCardInfo } from '@app/integrations/records/stored-value-card-info';
import { StateContext } from '@ngxs/store';

/** Amounts are dollars. */
export interface GiftCardOrderStateModel {
  /** What the chosen program offers. */
  saleConfig: GiftCardSaleConfig | null;
  /** The order being put together. */
  order: GiftCardOrder | null;
  /** The vendor's prices for it. */
  calculateResponse: GiftCardPriceCalculation | null;

  /** The order bought last, its number and its first card. */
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
  previousOrder: null,
  confirmation: null,
  newCard: null,
  cardBalance: null,
  transactionHistory: null,
};

/** What a handler reads and changes the slice with. */
export type GiftCardOrderContext = StateContext<GiftCardOrderStateModel>;
