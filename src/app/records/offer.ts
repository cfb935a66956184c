import { VendorID } from './vendor-id';

/** A coupon of the loyalty program, shown at the register or typed in at checkout. */
export interface Offer {
  id: VendorID;
  name: string;
  description?: string;
  couponCode: string;
  expireDate?: Date | null;
  redeemOnline: boolean;
  redeemInStore: boolean;
}
