/*
 * Holds a brand's backgrounds and text colour for its kiosk pages; any may be null.
 */
import { FileRecord } from './file-record';

export interface KioskContent {
  main_page_background_image: FileRecord | null;
  confirmation_page_background_image: FileRecord | null;
  confirmation_page_text_color: string | null;
}
