import { failureText } from '@app/core/messages/failure-text';
import { GiftCardPriceCalculation, GiftCardRefusal, GiftCardSale } from '@app/records/gift-card-answers';
import { GiftCardOrder, GiftCardOrderItem } from '@app/records/gift-card-order';
import { ProviderError } from '@app/records/provider-error';
import { StoredValueCardInfo } from '@app/records/stored-value-card-info';
import { MonoTypeOperatorFunction, tap } from 'rxjs';

export const emptyOrder: GiftCardOrder = {
  orderType: null,
  giftCards: [],
  subTotal: 0,
  total: 0,
  paymentInfo: null,
  billingInfo: null,
  shippingInfo: null,
};

export function withCards(order: GiftCardOrder, giftCards: GiftCardOrderItem[]): GiftCardOrder {
  const total = giftCards.reduce((sum, { value, quantity }) => sum + Number(value) * quantity, 0);
  return { ...order, giftCards, subTotal: total, total };
}

/** In whole cents, since sums of decimal numbers are slightly off. */
export function surchargeOf({ total }: GiftCardOrder, { order }: GiftCardPriceCalculation): number {
  return Math.round((Number(order.totalPrice) - total) * 100) / 100 || 0;
}

/** The order puts money on cards that exist already. */
export function isReload({ giftCards }: GiftCardOrder): boolean {
  return giftCards.some(({ cardNumber }) => cardNumber);
}

/** Null if the vendor hasn't made the card yet, as is usual for those it mails. */
export function firstCardOf({ order }: GiftCardSale): StoredValueCardInfo | null {
  const item = order?.saleGroups?.[0]?.saleItems?.[0];
  const card = item?.createdCard?.[0];
  return card
    ? { cardNumber: card.printedCardNumber, cardPin: card.regCode, balance: Number(item.price) }
    : null;
}

export function unlessRefused<T extends GiftCardRefusal | null>(): MonoTypeOperatorFunction<T> {
  return tap((answer) => {
    if (answer?.errorCode) throw new ProviderError(answer.errorMessage || failureText(null));
  });
}
