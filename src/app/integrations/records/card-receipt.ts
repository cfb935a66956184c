/** What a payment with Datacap's pin pad can be given back by, under its own names. */
export interface CardReceipt {
  InvoiceNo: string;
  RefNo: string;
  /** Stands for the card. */
  RecordNo: string;
  cents: number;
}
