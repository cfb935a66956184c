import { VendorID } from './vendor-id';

/** A style of a reward bought with points. */
export interface RewardVariation {
  variationID: VendorID;
  name: string;
  description: string;
  imageURL: string;
}
