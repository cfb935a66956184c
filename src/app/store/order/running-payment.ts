import { Failure, isUnanswered } from '@app/core/messages/vendor-failure';
import { remembered } from '@app/core/storage/remembered';
import { Order } from '@app/records/order';

/** Remembers the basket that is being paid, so that the payment can be followed up after a reload. */
export const runningPayment = {
  begin: ({ orderID }: Order) => remembered.paidBasketID.set(orderID),
  basketID: () => remembered.paidBasketID.get(),
  /** Unless the vendor has refused it, the payment may still go through, so it stays remembered. */
  fail: (failure: Failure) => isUnanswered(failure) || runningPayment.end(),
  /**
   * Once the guest has emptied the basket or begun another one, nobody looks for the order of an unanswered payment any
   * more. A kiosk still has to know whether the money on a card may be given back.
   */
  giveWayTo: ({ orderID, items }: Order) =>
    (items.length && orderID === runningPayment.basketID()) ||
    remembered.paidSale.get() ||
    runningPayment.end(),
  end: () => remembered.paidBasketID.clear(),
};
