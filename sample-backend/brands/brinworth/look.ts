/*
 * Describes how the brand looks: logos, colors, fonts, the navbar, the app's tabs, onboarding
 * slides and kiosk screens. A few named colors feed the theme, the navbar, the tabs and the
 * installed app, so changing one constant changes all of these together. Pictures are given by
 * name and go through the brand's picture helper. The result is spread into the brand's
 * collections, and the variant with few settings copies the first theme and clears some of its
 * fields.
 */
import type { Collections } from '../collections';
import { slideText } from '../content';
import { picture } from './picture';

/**
 * The main color: primary buttons, the order button, the cart badge and the active tab. White text
 * stands on it, at a contrast of about 6.3 to 1, so a lighter tone here needs that checked again.
 */
const ember = '#a63f1b';
/**
 * Fills secondary buttons, cards and the promotional button. The theme puts white text on the
 * first two, so this has to stay dark.
 */
const pine = '#2f5144';
/**
 * Used once, as the third color of the theme.
 */
const honey = '#e9a53a';
/**
 * The dark text color. The custom pages repeat this value as their title color because the
 * constant isn't exported, so change both together.
 */
const soot = '#2b211c';
/**
 * The muted tone, for the medium color of the theme and the labels of tabs that aren't active.
 */
const ash = '#6b5d53';
/**
 * The light color of the theme, and the background of the installed app behind its splash picture.
 */
const oat = '#fbf7f0';
/**
 * Both a background, for the navbar and the tabs, and the text color on filled buttons and cards.
 */
const white = '#ffffff';

/**
 * With satisfies, the compiler checks the keys and values against Collections but keeps the exact
 * shape, so spreading this into a brand still shows which collections are present. The hover
 * colors are written out because each is used once, and they are darker than the button they
 * belong to. Both font settings hold a whole CSS url() value, not a bare path, and load the same
 * stylesheet.
 */
export const look = {
  branding: {
    main_logo: picture('logo'),
    homepage_logo: picture('logo'),
    favicon: picture('favicon'),
    location_pin_icon: picture('map-pin'),
    default_image: picture('default'),
    empty_cart_image: picture('empty-cart'),
    upsell_page_background_image: picture('pattern'),
    more_page_background_image: picture('pattern'),
    more_page_logo: picture('logo'),
    default_more_tile_background_image: null,
    loyalty_club_logo: null,
    loyalty_background_image: null,
    default_reward_background_image: picture('default'),
    show_default_reward_imagery: false,
    instagram_profile: picture('favicon'),
  },

  theme_colors: [
    {
      primary_color: ember,
      secondary_color: pine,
      tertiary_color: honey,
      light_color: oat,
      medium_color: ash,
      dark_color: soot,
      primary_button_text: white,
      primary_button_hover: '#87300f',
      primary_button_hover_text: white,
      secondary_button_text: white,
      secondary_button_hover: '#23402f',
      secondary_button_hover_text: white,
      card_background_color: pine,
      card_text_color: white,

      header_font_url: 'url(/api/brinworth/files/fonts.css)',
      header_font_specifier: "'Fraunces', Arial",
      paragraph_font_url: 'url(/api/brinworth/files/fonts.css)',
      paragraph_font_specifier: "'Figtree', Arial",

      button_radius: '8px',
      card_radius: '12px',
      input_radius: '8px',
      button_text_transform: 'none',

      thumbnail_dimension: null,
      thumbnail_border: null,

      background_image: picture('background'),
      landing_page_overlay_color: null,
      landing_page_overlay_opacity: null,
      default_location_image: picture('restaurant'),
      user_onboarding_background: picture('background'),
      user_onboarding_text_color: soot,

      default_menu_display: 'card',
      menu_display_toggle: true,
    },
  ],

  navbar_settings: {
    background_color: white,
    icon_color: soot,
    text_color: soot,
    mobile_background_color: white,
    mobile_icon_color: soot,
    mobile_text_color: soot,
    button_color: ember,
    button_text_color: white,
    emphasized_text_color: ember,
    promotional_button_color: pine,
    close_button_color: soot,
    cart_badge_color: ember,
    cart_badge_text_color: white,

    cart_type: 'bag',
    order_button_text: 'Order Now',
    show_order_button: true,
    show_price: true,
    show_price_in_cart: true,
    center_logo: false,
    disable_hamburger_menu: true,
    fixed_navbar_width: true,
    footer: `<p>Brinworth Kitchens, Columbus, Ohio. The fire has been going since 2011.</p>`,

    desktop_brand_background_color: null,
    desktop_brand_active_color: null,
    additional_links: null,
    subnav_links: null,
  },

  custom_icons: {
    empty_cart_icon: null,
    filled_cart_icon: null,
    profile_navigation_icon: null,
    rewards_navigation_icon: null,
    offers_navigation_icon: null,
    activity_navigation_icon: null,
    orders_navigation_icon: null,
    payments_navigation_icon: null,
    purchase_rewards_navigation_icon: null,
  },
  pwa_settings: { icon: picture('splash'), background_color: oat, theme_color: ember },

  mobile_app_settings: {
    background_color: white,
    active_text_color: ember,
    inactive_text_color: ash,
    home_section_copy: 'Home',
    active_home_icon: picture('tab-home-active'),
    inactive_home_icon: picture('tab-home'),
    order_section_copy: 'Order',
    active_order_icon: picture('tab-order-active'),
    inactive_order_icon: picture('tab-order'),
    rewards_section_copy: 'Rewards',
    active_rewards_icon: picture('tab-rewards-active'),
    inactive_rewards_icon: picture('tab-rewards'),
    more_section_copy: 'More',
    active_more_icon: picture('tab-more-active'),
    inactive_more_icon: picture('tab-more'),
    home_background_image: picture('background-phone'),
    home_deals_background_image: null,
    loyalty_program_details: null,
  },
  onboarding: [
    {
      page_background: picture('background-phone'),
      page_content: slideText(
        'Pull up a chair',
        'Find the kitchen nearest to you and see what is on the fire.',
      ),
    },
    {
      page_background: picture('background-phone'),
      page_content: slideText(
        'Your way',
        'Pick it up, drive through, or stay where you are and let us come to you.',
      ),
    },
  ],
  kiosk_content: {
    main_page_background_image: picture('background-phone'),
    confirmation_page_background_image: picture('background-phone'),
    confirmation_page_text_color: soot,
  },
} satisfies Partial<Collections>;
