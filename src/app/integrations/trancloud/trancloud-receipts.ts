/** What a payment can be given back by. */
interface TranCloudReceipt {
  InvoiceNo: string;
  RefNo: string;
  /** Stands for the card. */
  RecordNo: string;
  cents: number;
}

const key = 'cardReceipts';
/** Nobody wants back what was paid before so many others. */
const maxCount = 10;

/** Of the latest payments, the last one first. A kiosk that loses its power remembers them. */
export const receipts = {
  keep: (receipt: TranCloudReceipt) => write([receipt, ...read()].slice(0, maxCount)),
  find: (paymentID: string, cents: number) => read().find(belongsTo(paymentID, cents)),
  forget(paymentID: string, cents: number): void {
    const isForgotten = belongsTo(paymentID, cents);
    write(read().filter((receipt) => !isForgotten(receipt)));
  },
};

/** Payment numbers may begin anew, so the amount has to be right, too. */
function belongsTo(paymentID: string, cents: number) {
  return (receipt: TranCloudReceipt) => receipt.RefNo === paymentID && receipt.cents === cents;
}

function read(): TranCloudReceipt[] {
  return JSON.parse(localStorage.getItem(key) ?? '[]');
}

function write(all: TranCloudReceipt[]): void {
  localStorage.setItem(key, JSON.stringify(all));
}
