import { FileRecord } from './file-record';

/** The phone app's splash screen. */
export interface PwaSettings {
  icon: FileRecord | null;
  background_color: string | null;
  theme_color: string | null;
}
