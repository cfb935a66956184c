import { Observable } from 'rxjs';
import {
  GiftCardPriceCalculation,
  GiftCardRefusal,
  GiftCardSale,
  GiftCardTransactionHistory,
} from '../gift-card-answers';
import { GiftCardOrder } from '../gift-card-order';
import { GiftCardProgramType } from '../gift-card-program-type';
import { GiftCardRechargeOrder } from '../gift-card-recharge-order';
import { GiftCardSaleConfig } from '../gift-card-sale-config';
import { Provider } from './provider-keys';

/** Sells gift cards. If the vendor refuses something, it answers with an `errorCode` instead of failing. */
export interface GiftCardPurchaseProvider extends Provider {
  /** Null if the program sells no cards. */
  getItems(programType: GiftCardProgramType): Observable<GiftCardSaleConfig | null>;
  /** Fails with the vendor's message if the order is refused. */
  getPrices(order: GiftCardOrder): Observable<GiftCardPriceCalculation>;
  purchaseCards(order: GiftCardOrder, prices: GiftCardPriceCalculation): Observable<GiftCardSale>;
  reloadGiftCard(order: GiftCardRechargeOrder): Observable<GiftCardRefusal>;
  /** Covers the last 90 days. */
  getTransactionHistory(cardNumber: string, pin: string): Observable<GiftCardTransactionHistory>;
  getBalance(cardNumber: string, pin: string): Observable<unknown>;
}
