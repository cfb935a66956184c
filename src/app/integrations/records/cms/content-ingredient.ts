import { FileRecord } from './file-record';

/** What the brand adds to the vendor's option of the same name. */
export interface ContentIngredient {
  name: string;
  image: FileRecord | null;
  /** The option takes something away: "No onions" is shown as "onions". */
  invert_choice: boolean;
}
