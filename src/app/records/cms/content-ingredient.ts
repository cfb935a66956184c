import { FileRecord } from './file-record';

/** The brand's content for the vendor's option of the same name. */
export interface ContentIngredient {
  name: string;
  image: FileRecord | null;
  /** The option removes something: "No onions" is shown as "onions". */
  invert_choice: boolean;
}
