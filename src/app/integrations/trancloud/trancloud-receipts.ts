import { remembered } from '@app/core/storage/remembered';
import { CardReceipt } from '@app/integrations/records/card-receipt';

/** Nobody wants back what was paid before so many others. */
const maxCount = 10;

/** Of the latest payments, the last one first. A kiosk that loses its power remembers them. */
export const receipts = {
  keep: (receipt: CardReceipt) => remembered.cardReceipts.set([receipt, ...read()].slice(0, maxCount)),
  find: (paymentID: string, cents: number) => read().find(belongsTo(paymentID, cents)),
  forget(paymentID: string, cents: number): void {
    const isForgotten = belongsTo(paymentID, cents);
    remembered.cardReceipts.set(read().filter((receipt) => !isForgotten(receipt)));
  },
};

/** Payment numbers may begin anew, so the amount has to be right, too. */
function belongsTo(paymentID: string, cents: number) {
  return (receipt: CardReceipt) => receipt.RefNo === paymentID && receipt.cents === cents;
}

const read = () => remembered.cardReceipts.get() ?? [];
