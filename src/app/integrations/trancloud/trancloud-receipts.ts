import { remembered } from '@app/core/storage/remembered';
import { CardReceipt } from '@app/records/card-receipt';

/** Payments before the last ten are no longer given back. */
const maxCount = 10;

/** The latest payments, the last one first. They stay on the device, even if the kiosk loses its power. */
export const receipts = {
  keep: (receipt: CardReceipt) => remembered.cardReceipts.set([receipt, ...read()].slice(0, maxCount)),
  find: (paymentID: string, cents: number) => read().find(belongsTo(paymentID, cents)),
  forget(paymentID: string, cents: number): void {
    const isForgotten = belongsTo(paymentID, cents);
    remembered.cardReceipts.set(read().filter((receipt) => !isForgotten(receipt)));
  },
};

/** Payment numbers can repeat, so the amount has to match, too. */
function belongsTo(paymentID: string, cents: number) {
  return (receipt: CardReceipt) => receipt.RefNo === paymentID && receipt.cents === cents;
}

const read = () => remembered.cardReceipts.get() ?? [];
