import { remembered } from '@app/core/storage/remembered';
import { PendingPayment } from '@app/records/pending-payment';

const mostKept = 5;

/**
 * The payments that were sent to NovaDine for orders whose charges are still open. All tabs share them, since a
 * duplicated one has the same basket, and would pay for it again.
 */
export const pendingPayments = {
  of: (orderID: string): PendingPayment | undefined =>
    remembered.novadinePayments.get()?.find((payment) => payment.orderID === orderID),

  /** Another tab may have sent the order's next payment since. */
  isLatest: ({ orderID, token }: PendingPayment): boolean => pendingPayments.of(orderID)?.token === token,

  keep: (payment: PendingPayment): void =>
    remembered.novadinePayments.set([payment, ...without(payment.orderID)].slice(0, mostKept)),

  forget: (payment: PendingPayment): void => {
    if (pendingPayments.isLatest(payment)) remembered.novadinePayments.set(without(payment.orderID));
  },
};

/** In seconds. The device's clock may have been set back meanwhile. */
export function ageOf({ sentAt = 0 }: PendingPayment): number {
  return Math.max(0, (Date.now() - sentAt) / 1000);
}

function without(orderID: string): PendingPayment[] {
  return (remembered.novadinePayments.get() ?? []).filter((payment) => payment.orderID !== orderID);
}
