import { remembered } from '@app/core/storage/remembered';

/** Something is being paid, or it is unknown whether it is. */
export function hasOpenPayment(): boolean {
  const { paidBasketID, paidSale, openCardSale, openGiftCardOrder, openBalanceReload, openRewardPurchase } =
    remembered;
  return [
    paidBasketID,
    paidSale,
    openCardSale,
    openGiftCardOrder,
    openBalanceReload,
    openRewardPurchase,
  ].some((payment) => payment.get());
}
