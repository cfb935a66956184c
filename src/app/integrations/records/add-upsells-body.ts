import { VendorID } from './vendor-id';

/** Offered products to put into the basket. */
export interface AddUpsellsBody {
  items: { id: VendorID; quantity: number }[];
}
