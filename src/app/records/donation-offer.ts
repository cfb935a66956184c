import { VendorID } from './vendor-id';

/** A charity donation offered on a basket. */
export interface DonationOffer {
  id: VendorID;
  /** In dollars. */
  amount: number;
  description: string;
  note: string;
}
