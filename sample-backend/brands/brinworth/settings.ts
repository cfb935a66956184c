/*
 * Sets what the brand's site does and which vendors do it, along with the configuration that
 * single vendors and kiosks need. One table of vendors serves both the normal site and ordering at
 * the table. The result is spread into the brand's collections after the empty vendor
 * configurations, so the ones given here replace those. Variants copy main_settings and change a
 * few fields, so a setting added here reaches them as well.
 */
import type { Collections } from '../collections';
import { loyaltySections } from '../content';
import { picture } from './picture';

/**
 * Names one vendor for each job, with 'none' where the brand does without. There is no loyalty
 * provider, which fits the brand's empty list of rewards and an account page that has only orders,
 * cards and details. The NovaDine variant names a loyalty provider and adds a rewards section to
 * match. Changing a provider here usually means looking at the settings below too.
 */
const vendors: Collections['vendor_setup'] = {
  order_provider: 'olo',
  menu_provider: 'olo',
  location_provider: 'olo',
  order_history_provider: 'olo',
  user_provider: 'olo',
  loyalty_provider: 'none',
  messaging_provider: 'none',
  gift_card_purchase_provider: 'none',
  payment_processing_provider: 'olo-pay',
  customer_tracking_provider: 'flybuy',
  credit_card_provider: 'olo',
  gift_card_provider: 'olo',
  pickup_provider: 'olo',
  delivery_provider: 'olo',
  curbside_vehicle_provider: 'none',
  location_search_provider: 'talvik',
};

/**
 * Guests at a table get the same vendors except that nobody signs in, so there is no order history
 * either. The spread makes a copy, and the overrides must follow it to count. The merchant and
 * terminal ids are keyed by location id, and all three kiosks belong to that same location, 101,
 * so a kiosk elsewhere needs entries under its own id. The kiosks differ in their pin pad: none,
 * Stripe, and Datacap, whose reader is found by a network address.
 */
export const settings = {
  vendor_setup: vendors,
  tableside_vendor_setup: { ...vendors, user_provider: 'none', order_history_provider: 'none' },

  main_settings: {
    title: 'Brinworth',
    slogan: 'Cooked over oak. Eaten with your hands.',
    seo_title: 'Brinworth wood-fire kitchen',
    seo_description:
      'Brinworth is a neighborhood wood-fire kitchen. Order burgers, roast chicken, flatbreads and salads for pickup, curbside or delivery.',
    seo_keywords: ['burgers', 'roast chicken', 'flatbread', 'wood fire', 'Columbus'],

    disable_smart_banners: true,
    smart_banner_app_icon: picture('favicon'),
    apple_app_id: null,
    android_app_id: null,

    gmaps_key: null,
    fb_app_id: null,
    onesignal_app_id: null,
    ga_ua: null,
    gtm_key: null,
    fb_pixel: null,
    instagram_refresh_token: null,
    use_universal_analytics: false,
    use_accessibe: false,
    enable_sign_in_with_apple: false,

    facebook_link: null,
    instagram_link: null,
    twitter_link: null,
    youtube_link: null,
    powered_by_name: null,
    powered_by_logo: null,
    powered_by_link: null,

    mobile_app_layout: 'improved',
    menu_layout: 'improved',
    customization_layout: 'improved',
    show_main_loader: true,

    force_login: false,
    automatically_route_to_locations_page: false,
    brochure_site_url: null,
    show_brochure_in_mobile_app: false,
    loyalty_first_welcome_page: false,
    show_welcome_for_guests: false,

    show_category_name: true,
    show_nutrition_key: true,
    product_page_back_route: true,
    use_provider_upsells: false,

    allow_users_to_pick_delivery_location: false,
    location_card_emphasis: false,
    require_location_selection: false,

    show_group_order: true,
    show_instructions: true,
    allow_manual_tablenumber_entry: true,
    allow_call_to_server: true,

    prompt_login_at_checkout: true,
    checkout_user_sign_up: true,
    auto_select_sign_up: false,
    auto_select_email_opt_in: false,
    hide_email_opt_in: false,
    default_tip_amount: null,
    disable_coupon: false,
    allow_coupon_codes: true,
    show_donations: true,
    show_apple_pay: true,
    show_google_pay: true,
    show_verify_delivery_address_message: true,

    custom_user_fields: null,

    show_loyalty_checkin: false,
    enable_qr_scanner: false,
    loyalty_sections: loyaltySections(
      ['orders', 'Your last orders', 'bag'],
      ['payments', 'Saved cards', 'credit-card'],
      ['profile', 'Your details', 'person'],
    ),
    loyalty_points_threshold: null,
    transaction_type_tags: null,
  },

  olo_configuration: [
    {
      wrap_olo_serve: false,
      olo_serve_url: null,
      show_hidden_locations: false,
      hide_gift_card_pin: false,
      gift_card_mask: null,
    },
  ],
  datacap_config: [
    {
      web_token: null,
      sandbox_mode: true,
      location_ecomm_mids: { 101: 'BRINWORTH101' },
      location_ecomm_tids: { 101: '1' },
    },
  ],
  recaptcha_configuration: { enabled: false, site_key: '' },
  customer_kiosk_configuration: [
    {
      kiosk_id: 1,
      location_id: 101,
      pin_pad_provider: null,
      device_address: null,
      mac_or_ip: false,
      pin_pad_type: null,
    },
    {
      kiosk_id: 2,
      location_id: 101,
      pin_pad_provider: 'stripe',
      device_address: 'sample-reader',
      mac_or_ip: false,
      pin_pad_type: null,
    },
    {
      kiosk_id: 3,
      location_id: 101,
      pin_pad_provider: 'datacap',
      device_address: '192.0.2.10',
      mac_or_ip: true,
      pin_pad_type: 'lane3000',
    },
  ],
} satisfies Partial<Collections>;
