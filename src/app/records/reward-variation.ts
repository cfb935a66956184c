import { VendorID } from './vendor-id';

/** A variation of a reward that is bought with points. */
export interface RewardVariation {
  variationID: VendorID;
  name: string;
  description: string;
  imageURL?: string;
}
