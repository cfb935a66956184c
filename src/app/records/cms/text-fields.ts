/** The brand's own texts. A page leaves out those that are missing. */
export interface TextFields {
  choose_location_copy: string | null;
  /** Words to leave out of the restaurants' names, since all of them contain them. */
  filter_brand_name_from_location: string[] | null;

  allergen_information: string | null;
  /** Shown in place of a price of zero. */
  no_base_price_override: string | null;
  single_use_category_title: string | null;
  single_use_category_description: string | null;
  upsell_page_title: string | null;

  cart_copy: string | null;
  empty_cart_title: string | null;
  empty_cart_copy: string | null;
  empty_cart_cta: string | null;

  join_now_checkout_title: string | null;
  checkout_account_creation_email_opt_in_copy: string | null;
  checkout_account_creation_sms_opt_in_copy: string | null;

  kiosk_main_screen_copy: string | null;
  tableside_instructions_copy: string | null;
  tableside_group_order_copy: string | null;
  tableside_name_placeholder_copy: string | null;

  user_profile_menu_link_title: string | null;
  loyalty_fab_name: string | null;
  rewards_title_copy: string | null;
  rewards_description_copy: string | null;
  rewards_activity_title: string | null;
  redeem_code_success_text: string | null;
  purchase_rewards_copy: string | null;
  purchase_rewards_button_copy: string | null;
  purchase_rewards_instructions_title_copy: string | null;
  purchase_rewards_instructions_copy: string | null;
  purchase_rewards_success_text: string | null;
  earn_page_title: string | null;
  earn_page_heading: string | null;
  earn_page_description: string | null;
  scan_barcode_title_copy: string | null;
  scan_barcode_placeholder_copy: string | null;
  tier_title_copy: string | null;
  tier_details_copy: string | null;
  refer_a_friend_text: string | null;
}
