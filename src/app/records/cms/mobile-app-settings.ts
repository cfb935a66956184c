/*
 * Carries a brand's look for the phone app: a caption and a pair of icons for each of four
 * sections, the colours around them, and backgrounds for home.
 */
import { FileRecord } from './file-record';

export interface MobileAppSettings {
  /** The colour of the tab bar. */
  background_color: string | null;
  active_text_color: string | null;
  inactive_text_color: string | null;
  home_section_copy: string | null;
  /**
   * Either icon of a pair can be null while the other is set, so check them separately.
   */
  active_home_icon: FileRecord | null;
  inactive_home_icon: FileRecord | null;
  order_section_copy: string | null;
  active_order_icon: FileRecord | null;
  inactive_order_icon: FileRecord | null;
  rewards_section_copy: string | null;
  active_rewards_icon: FileRecord | null;
  inactive_rewards_icon: FileRecord | null;
  more_section_copy: string | null;
  active_more_icon: FileRecord | null;
  inactive_more_icon: FileRecord | null;

  home_background_image: FileRecord | null;
  home_deals_background_image: FileRecord | null;
  /** HTML. */
  loyalty_program_details: string | null;
}
