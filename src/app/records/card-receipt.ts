/** The data that Datacap's pin pad needs to give a payment back, under its own names. */
export interface CardReceipt {
  InvoiceNo: string;
  RefNo: string;
  /** A token for the card. */
  RecordNo: string;
  cents: number;
}
