/*
 * Gathers a brand's promotions: an announcement bar, a banner for each of several places in the
 * ordering flow, and a pop-up. Nearly all fields can be null independently, so a text may come
 * without its picture and the reverse.
 */
import { FileRecord } from './file-record';

/** Texts are HTML unless they belong to the announcement bar or the pop-up. */
export interface PromotionalContent {
  announcement_bar: string | null;
  announcement_bar_color: string | null;
  announcement_bar_text_color: string | null;
  announcement_bar_link: string | null;

  /**
   * Each place has a picture, a second one for mobile, and a text.
   */
  menu_promotion_background: FileRecord | null;
  menu_promotion_background_mobile: FileRecord | null;
  menu_promotion_text: string | null;
  cart_promotion_background: FileRecord | null;
  cart_promotion_background_mobile: FileRecord | null;
  cart_promotion_text: string | null;
  upsell_promotion_background: FileRecord | null;
  upsell_promotion_background_mobile: FileRecord | null;
  upsell_promotion_text: string | null;
  confirm_promotion_background: FileRecord | null;
  confirm_promotion_background_mobile: FileRecord | null;
  confirm_promotion_text: string | null;
  giftcard_promotion_background: FileRecord | null;
  giftcard_promotion_background_mobile: FileRecord | null;
  giftcard_promotion_text: string | null;
  category_card_background: FileRecord | null;
  category_card_background_mobile: FileRecord | null;
  /**
   * HTML like the other banner texts, though its name lacks their `_text` ending.
   */
  category_card_promotion: string | null;

  /** Greets the guest on the first visit of the home page. */
  popup_active: boolean;
  /**
   * `popup_active` promises no content: it can be true while all of these are null.
   */
  popup_image: FileRecord | null;
  popup_eyebrow_text: string | null;
  popup_heading_text: string | null;
  popup_heading_color: string | null;
  popup_subheading_text: string | null;
  popup_body_text: string | null;
  popup_button_text: string | null;
  popup_button_link: string | null;
}
