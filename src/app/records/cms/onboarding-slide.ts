/*
 * Describes one onboarding slide as HTML over a picture, either possibly null.
 */
import { FileRecord } from './file-record';

export interface OnboardingSlide {
  page_background: FileRecord | null;
  /** HTML. */
  page_content: string | null;
}
