import { FileRecord } from './file-record';

export interface MainSettings {
  title: string;
  slogan: string | null;
  seo_title: string | null;
  seo_description: string | null;
  seo_keywords: string[] | null;

  /** Banner that offers the phone app on the web site. */
  disable_smart_banners: boolean;
  smart_banner_app_icon: FileRecord | null;
  apple_app_id: string | null;
  android_app_id: string | null;

  /** Keys of outside services; each service stays off without its key. */
  gmaps_key: string | null;
  fb_app_id: string | null;
  onesignal_app_id: string | null;
  ga_ua: string | null;
  gtm_key: string | null;
  fb_pixel: string | null;
  instagram_refresh_token: string | null;
  /** Send analytics events in the older Universal Analytics form. */
  use_universal_analytics: boolean;
  use_accessibe: boolean;
  enable_sign_in_with_apple: boolean;

  facebook_link: string | null;
  instagram_link: string | null;
  twitter_link: string | null;
  youtube_link: string | null;
  powered_by_name: string | null;
  powered_by_logo: FileRecord | null;
  powered_by_link: string | null;

  /** Layout of the phone app's profile, "more" and welcome pages. */
  mobile_app_layout: Layout | null;
  menu_layout: Layout | null;
  /** "improved" customizes products in a dialog. */
  customization_layout: Layout;
  show_main_loader: boolean;

  force_login: boolean;
  /** The web site's home page starts an order at once. */
  automatically_route_to_locations_page: boolean;
  /** The brand's own web site, opened by the home button when guests start at the locations. */
  brochure_site_url: string | null;
  show_brochure_in_mobile_app: boolean;
  loyalty_first_welcome_page: boolean;
  show_welcome_for_guests: boolean;

  show_category_name: boolean;
  show_nutrition_key: boolean;
  /** Back from a product leads to its category instead of the menu. */
  product_page_back_route: boolean;
  /** Upsells come from the ordering vendor instead of the CMS products. */
  use_provider_upsells: boolean;

  allow_users_to_pick_delivery_location: boolean;
  /** Location cards put the address first and the name second. */
  location_card_emphasis: boolean;
  require_location_selection: boolean;

  show_group_order: boolean;
  /** Show the handoff's instructions once the order is placed. */
  show_instructions: boolean;
  allow_manual_tablenumber_entry: boolean;
  allow_call_to_server: boolean;

  prompt_login_at_checkout: boolean;
  checkout_user_sign_up: boolean;
  auto_select_sign_up: boolean;
  auto_select_email_opt_in: boolean;
  hide_email_opt_in: boolean;
  /** Percentage. */
  default_tip_amount: number | string | null;
  disable_coupon: boolean;
  allow_coupon_codes: boolean;
  show_donations: boolean;
  show_apple_pay: boolean;
  show_google_pay: boolean;
  show_verify_delivery_address_message: boolean;

  custom_user_fields: CustomUserField[] | null;

  show_loyalty_checkin: boolean;
  enable_qr_scanner: boolean;
  loyalty_sections: LoyaltySection[] | null;
  /** Points that earn a reward. */
  loyalty_points_threshold: number | string | null;
  /** Lower-case types of activity entries that are left out. */
  transaction_type_tags: string[] | null;
}

export type Layout = 'classic' | 'improved';

/** An account field that the brand adds to the sign-up and profile forms. */
export interface CustomUserField {
  'Provider Field Name': string;
  'Display Name': string;
  /** Nothing means text. */
  'Input Type': string | null;
  'Input Mode': string | null;
  Required: boolean | number | string;
  'Force Full Width': boolean | number | string;
  'Max Length': number | null;
  'Min Length': number | null;
}

/** A section of the member's dashboard. */
export interface LoyaltySection {
  /** The inbox has a link of its own, so its entry is shown nowhere. */
  section_type: LoyaltySectionType | 'inbox';
  /** Shown on the dashboard. */
  show_section: boolean;
  /** Linked in the dashboard's navigation. */
  show_route: boolean;
  section_title: string | null;
  section_icon: string | null;
  section_order: number | string | null;
  route_order: number | string | null;
}

export type LoyaltySectionType =
  | 'rewards'
  | 'offers'
  | 'activity'
  | 'payments'
  | 'profile'
  | 'vehicles'
  | 'orders'
  | 'purchase-rewards'
  | 'transfer-balance';
