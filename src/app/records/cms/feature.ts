import { FileRecord } from './file-record';

/** A card of a block that the brand puts into its pages, such as `<orvanta-deals>`. It shows only there. */
export interface Feature {
  status: 'published' | 'draft';
  section: 'deals' | 'featured' | 'news';
  image: FileRecord | null;
  price_heading: string | null;
  /** A short rule below the price heading. */
  top_divider: boolean;
  main_heading: string | null;
  /** A short rule below the main heading. */
  bottom_divider: boolean;
  subheading: string | null;
  body: string | null;
  disclaimer_text: string | null;
  button_text: string | null;
  button_link: string | null;
}
