import { AppStore } from '@app/actions/app-store';
import { ValidateGiftCardOrder } from '@app/actions/gift-card-order.actions';
import { GiftCardOrder } from '@app/records/gift-card-order';
import { ProviderError } from '@app/records/provider-error';

/** The order keeps its shipping method when its last card is removed, but then nothing is sent. */
export function shippingPrice(order: GiftCardOrder | null | undefined): number {
  return (order?.giftCards.length && order.shippingInfo?.shippingPrice) || 0;
}

/** What the guest pays. The order's own total is only the value of its cards. */
export function cartTotal(order: GiftCardOrder | null | undefined, surcharge = 0): number {
  return (order?.total ?? 0) + surcharge + shippingPrice(order);
}

/** The total that the cart shows now. */
export function getShownTotal({ snapshot: { giftCardOrder } }: AppStore): number {
  return cartTotal(giftCardOrder?.order, giftCardOrder?.surcharge);
}

/** Asks the vendor for its prices once more, and fails if the guest has seen another total. */
export async function confirmTotal(store: AppStore, shownTotal: number): Promise<void> {
  await store.run(new ValidateGiftCardOrder(store.snapshot.giftCardOrder!.order!));
  if (getShownTotal(store) !== shownTotal) {
    throw new ProviderError('The total has changed. Please look at it once more.');
  }
}
