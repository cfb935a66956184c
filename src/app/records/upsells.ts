import { VendorID } from './vendor-id';

/** Products that the ordering vendor offers beside a basket. */
export interface Upsells {
  items: UpsellItem[];
}

export interface UpsellItem {
  productID: VendorID;
  name: string;
  priceCents: number;
  shortdescription: string;
  minquantity: number;
  maxquantity: number;
  thumbnailImageURL?: string;
}
