import { remembered } from '@app/core/storage/remembered';
import { PendingPayment } from '@app/records/pending-payment';

const mostKept = 5;

/**
 * The payments that NovaDine has taken for orders whose charges are still open. All tabs share them, since a
 * duplicated one has the same basket, and would pay for it again.
 */
export const pendingPayments = {
  of: (orderID: string): PendingPayment | undefined =>
    remembered.novadinePayments.get()?.find((payment) => payment.orderID === orderID),

  keep: (payment: PendingPayment): void =>
    remembered.novadinePayments.set([payment, ...without(payment.orderID)].slice(0, mostKept)),

  forget: (orderID: string): void => remembered.novadinePayments.set(without(orderID)),
};

function without(orderID: string): PendingPayment[] {
  return (remembered.novadinePayments.get() ?? []).filter((payment) => payment.orderID !== orderID);
}
