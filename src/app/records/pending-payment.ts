import { VendorID } from './vendor-id';

/** A payment that the vendor has accepted, and confirms some time later. */
export interface PendingPayment {
  orderID: string;
  token: string;
  processorID: VendorID;
  /** The vendor has said how far it is. */
  hasBegun?: boolean;
}
