import { FileRecord } from './file-record';

/** A picture of the welcome page that leads somewhere. */
export interface Banner {
  section: 'carousel' | 'card';
  display_to: 'guests' | 'signedin' | 'both';
  image: FileRecord | null;
  image_link: string | null;
}
