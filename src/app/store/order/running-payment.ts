import { Failure, isUnanswered } from '@app/core/messages/vendor-failure';
import { remembered } from '@app/core/storage/remembered';
import { Order } from '@app/integrations/records/order';

/** Survives a reload, so that a basket that was being paid is followed up. */
export const runningPayment = {
  begin: ({ orderID }: Order) => remembered.paidBasketID.set(orderID),
  basketID: () => remembered.paidBasketID.get(),
  /** Without an answer it may still go through. */
  fail: (failure: Failure) => isUnanswered(failure) || runningPayment.end(),
  end: () => remembered.paidBasketID.clear(),
};
