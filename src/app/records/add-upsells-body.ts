import { VendorID } from './vendor-id';

/** Offered products that the guest adds to the basket. */
export interface AddUpsellsBody {
  items: { id: VendorID; quantity: number }[];
}
