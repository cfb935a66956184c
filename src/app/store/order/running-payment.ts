import { Failure, isUnanswered } from '@app/core/messages/vendor-failure';
import { Order } from '@app/integrations/records/order';

const key = 'paidBasket';

/** Survives a reload, so that a basket that was being paid is followed up. */
export const runningPayment = {
  begin: ({ orderID }: Order) => sessionStorage.setItem(key, orderID),
  basketID: () => sessionStorage.getItem(key),
  /** Without an answer it may still go through. */
  fail: (failure: Failure) => isUnanswered(failure) || runningPayment.end(),
  end: () => sessionStorage.removeItem(key),
};
