/*
 * Describes a brand's theme: colours, fonts, corner radii, thumbnail shapes, backgrounds and the
 * way the menu is first displayed. Apart from the menu toggle every value can be null, so code
 * that applies the theme must cope with each gap by itself.
 */
import { MenuView } from '../menu-view';
import { FileRecord } from './file-record';

export interface ThemeColors {
  primary_color: string | null;
  secondary_color: string | null;
  tertiary_color: string | null;
  light_color: string | null;
  medium_color: string | null;
  dark_color: string | null;
  primary_button_text: string | null;
  primary_button_hover: string | null;
  primary_button_hover_text: string | null;
  secondary_button_text: string | null;
  secondary_button_hover: string | null;
  secondary_button_hover_text: string | null;
  card_background_color: string | null;
  card_text_color: string | null;

  /** Written like the target of a CSS import, such as `url(...)`. */
  header_font_url: string | null;
  header_font_specifier: string | null;
  paragraph_font_url: string | null;
  paragraph_font_specifier: string | null;

  /** CSS lengths. */
  button_radius: string | null;
  card_radius: string | null;
  input_radius: string | null;
  /** CSS `text-transform`. */
  button_text_transform: string | null;

  /**
   * Shape and border are separate choices, so "wide" can meet "circle"; null makes no choice.
   */
  thumbnail_dimension: 'wide' | 'wider' | null;
  thumbnail_border: 'square' | 'circle' | null;

  background_image: FileRecord | null;
  landing_page_overlay_color: string | null;
  /**
   * May arrive as a number or as text, such as 0.5 or "0.5", so convert it before calculating.
   */
  landing_page_overlay_opacity: number | string | null;
  default_location_image: FileRecord | null;
  user_onboarding_background: FileRecord | null;
  user_onboarding_text_color: string | null;

  default_menu_display: MenuView | null;
  /** Let guests switch between cards and list. */
  menu_display_toggle: boolean;
}
