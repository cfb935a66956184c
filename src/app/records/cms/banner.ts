import { FileRecord } from './file-record';

/** A picture on the welcome page with a link. */
export interface Banner {
  section: 'carousel' | 'card';
  display_to: 'guests' | 'signedin' | 'both';
  image: FileRecord | null;
  image_link: string | null;
}
