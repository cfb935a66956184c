/*
 * Holds the plain settings of the brand: who provides which service, how the app behaves, and how
 * each provider is set up. The brand in solmasa.ts spreads them into its collections, where the
 * look, the texts and the promotions follow, so a collection of the same name there would win.
 * Variants such as with-spendgo.ts start from these values and hand replacements to withVendors. A
 * replacement takes the place of a whole collection, so a variant that changes one entry of
 * main_settings or paytronix_configuration has to spread the old record first. Only the two vendor
 * setups are merged key by key.
 */
import type { Collections } from '../collections';
import { loyaltySections } from '../content';
import { picture } from './picture';

/**
 * Names a provider for each of 16 jobs, or 'none'. Both vendor setups below point to this one
 * object, so a change here reaches the tableside setup, too. withVendors copies it before it
 * changes a key, so a variant can't alter the base brand: with pickup_provider 'none', the
 * delivery variant gets a setup of its own in which the other 15 jobs stay as they are here. The
 * variants for Punchh, Personica and Spendgo switch the user, loyalty, messaging, gift card and
 * gift card purchase jobs together, and empty paytronix_configuration as well.
 */
const vendors: Collections['vendor_setup'] = {
  order_provider: 'olo',
  menu_provider: 'olo',
  location_provider: 'olo',
  order_history_provider: 'olo',
  user_provider: 'paytronix',
  loyalty_provider: 'paytronix',
  messaging_provider: 'paytronix',
  gift_card_purchase_provider: 'paytronix',
  payment_processing_provider: 'none',
  customer_tracking_provider: 'none',
  credit_card_provider: 'olo',
  gift_card_provider: 'paytronix',
  pickup_provider: 'olo',
  delivery_provider: 'olo',
  curbside_vehicle_provider: 'none',
  location_search_provider: 'talvik',
};

/**
 * The check with satisfies reports wrong names and values, but keeps the exact type of what is
 * written here. Some entries depend on each other. The ZIP code has 5 as its shortest and its
 * longest length, so it takes exactly five characters. The loyalty tiers rise from 0, so 450 lies
 * between Salsa at 300 and Sol at 900. The Datacap maps use location 301 as their key, which is
 * also the location of the three kiosks. The path in oauth_base_url contains the project key, so
 * the variant with its own sign-in page sets another one.
 */
export const settings = {
  vendor_setup: vendors,
  tableside_vendor_setup: vendors,

  main_settings: {
    title: 'Solmasa',
    slogan: 'Masa, fire, lime.',
    seo_title: 'Solmasa tacos and burritos',
    seo_description:
      'Solmasa presses its own tortillas and never closes. Order tacos, burritos and churros for pickup, curbside or delivery.',
    seo_keywords: ['tacos', 'taqueria', 'burritos', 'churros', 'San Antonio'],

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
    instagram_refresh_token: 'solmasa',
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

    mobile_app_layout: 'classic',
    menu_layout: 'classic',
    customization_layout: 'classic',
    show_main_loader: true,

    force_login: false,
    automatically_route_to_locations_page: false,
    brochure_site_url: null,
    show_brochure_in_mobile_app: true,
    loyalty_first_welcome_page: false,
    show_welcome_for_guests: true,

    show_category_name: true,
    show_nutrition_key: true,
    product_page_back_route: false,
    use_provider_upsells: true,

    allow_users_to_pick_delivery_location: true,
    location_card_emphasis: true,
    require_location_selection: true,

    show_group_order: true,
    show_instructions: true,
    allow_manual_tablenumber_entry: false,
    allow_call_to_server: true,

    prompt_login_at_checkout: false,
    checkout_user_sign_up: true,
    auto_select_sign_up: false,
    auto_select_email_opt_in: false,
    hide_email_opt_in: false,
    default_tip_amount: 15,
    disable_coupon: false,
    allow_coupon_codes: false,
    show_donations: false,
    show_apple_pay: true,
    show_google_pay: true,
    show_verify_delivery_address_message: true,

    custom_user_fields: [
      {
        'Provider Field Name': 'postalCode',
        'Display Name': 'ZIP Code',
        'Input Type': 'text',
        'Input Mode': 'numeric',
        Required: true,
        'Force Full Width': false,
        'Max Length': 5,
        'Min Length': 5,
      },
      {
        'Provider Field Name': 'anniversaryDate',
        'Display Name': 'Anniversary',
        'Input Type': 'date',
        'Input Mode': 'numeric',
        Required: false,
        'Force Full Width': false,
        'Max Length': null,
        'Min Length': null,
      },
    ],

    show_loyalty_checkin: true,
    enable_qr_scanner: true,
    loyalty_sections: loyaltySections(
      ['rewards', 'Your rewards', 'gift'],
      ['orders', 'Have it again', 'bag'],
      ['activity', 'Your points', 'clock-history'],
      ['payments', 'Saved cards', 'credit-card'],
      ['profile', 'Your details', 'person'],
    ),
    loyalty_points_threshold: 500,
    transaction_type_tags: null,
  },

  olo_configuration: [
    {
      wrap_olo_serve: false,
      olo_serve_url: null,
      show_hidden_locations: false,
      hide_gift_card_pin: true,
      gift_card_mask: '0000 0000 0000 0000',
    },
  ],
  datacap_config: [
    {
      web_token: 'sample-web-token',
      sandbox_mode: true,
      location_ecomm_mids: { 301: 'SOLMASA301' },
      location_ecomm_tids: { 301: '1' },
    },
  ],
  paytronix_configuration: [
    {
      merchant_id: '7301',
      sandbox_mode: true,
      enable_oauth: false,
      oauth_base_url: '/api/solmasa/custom/orvanta/vendor/paytronix',
      apple_sign_in_integration_id: null,
      ios_push_integration_id: null,
      android_push_integration_id: null,
      store_group_code: null,

      enroll_card_template: '1',
      egift_card_template_code: '2',
      physical_gift_card_template_code: '3',
      purchase_gift_cards: true,
      purchase_egift_cards: true,
      reload_gift_cards: true,
      reload_loyalty_balance_via_gift_cards: true,
      allow_giftcard_transfer_to_loyalty: true,
      spreedly_token: 'sample-environment-key',

      home_wallet_code: 1,
      tier_wallet_code: 2,
      show_tier_progress: true,
      loyalty_tiers: [
        { label: 'Masa', threshold: 0 },
        { label: 'Salsa', threshold: 300 },
        { label: 'Sol', threshold: 900 },
      ],

      enable_checkin_in_store: true,
      show_code_as_barcode: false,
      prevent_code_toggle: false,
    },
  ],
  recaptcha_configuration: { enabled: false, site_key: '' },
  customer_kiosk_configuration: [
    {
      kiosk_id: 1,
      location_id: 301,
      pin_pad_provider: null,
      device_address: null,
      mac_or_ip: false,
      pin_pad_type: null,
    },
    {
      kiosk_id: 2,
      location_id: 301,
      pin_pad_provider: 'stripe',
      device_address: 'sample-reader',
      mac_or_ip: false,
      pin_pad_type: null,
    },
    {
      kiosk_id: 3,
      location_id: 301,
      pin_pad_provider: 'datacap',
      device_address: '192.0.2.10',
      mac_or_ip: true,
      pin_pad_type: 'lane3000',
    },
  ],
} satisfies Partial<Collections>;
