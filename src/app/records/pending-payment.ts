import { VendorID } from './vendor-id';

/** A payment whose outcome isn't known yet, since the vendor confirms it some time later. */
export interface PendingPayment {
  orderID: string;
  /** Missing until the vendor has accepted the payment; "" in older records. */
  token?: string;
  processorID?: VendorID;
  /** When it was sent, was last said to be running, or when it turned out that its answer is lost. */
  sentAt?: number;
  /** The vendor has said how far it is. */
  hasBegun?: boolean;
}
