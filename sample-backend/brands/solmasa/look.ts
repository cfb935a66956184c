/*
 * Gathers the appearance of a brand: logos, theme, navigation bar, phone app, onboarding slides
 * and kiosk. Seven colour constants feed these collections, so a change to one reaches each field
 * that names it, but not the shades and colours written out as literals. Pictures come from
 * `picture` as file records, and the slides' HTML from `slideText`. The closing `satisfies` checks
 * the fields against `Collections` and still leaves `look` its own narrower type, which shows
 * which collections are present.
 */
import type { Collections } from '../collections';
import { slideText } from '../content';
import { picture } from './picture';

/**
 * The main colour, also for the cart badge and the active tab. Its hover shade '#9d1049' is a
 * literal in the theme, and `promotions.ts` repeats '#c2185b' itself, so a new magenta has to be
 * entered there too.
 */
const magenta = '#c2185b';
/**
 * Used for the secondary button alone, whose hover shade '#084f4f' has to be changed by hand along
 * with it.
 */
const teal = '#0b6a69';
/**
 * Lies behind the bar and the cards, where plum is the text colour. A darker value here would need
 * lighter text there.
 */
const marigold = '#ffc53d';
/**
 * Repeated as '#2a1436' in `pages.ts` and `promotions.ts`, which don't import it.
 */
const plum = '#2a1436';
/**
 * The theme's medium colour, and the text of tabs that aren't active.
 */
const mauve = '#6d5a73';
const masa = '#fff8ea';
/**
 * The text on magenta and teal buttons as well as the background of the phone app's tabs, so it
 * can't be changed for one without the other.
 */
const white = '#ffffff';

/**
 * `theme_colors` and `onboarding` are lists because `Collections` declares them so, even where
 * there is one row. Both font fields name the same stylesheet, and the specifiers choose the
 * family in it, with Arial as the fallback. The two slides share one picture; only their text
 * differs. `slideText` puts its arguments into HTML as they are, so a `<` in a heading would be
 * read as markup.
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
    loyalty_club_logo: picture('logo'),
    loyalty_background_image: picture('background'),
    default_reward_background_image: picture('default'),
    show_default_reward_imagery: false,
    instagram_profile: picture('favicon'),
  },

  theme_colors: [
    {
      primary_color: magenta,
      secondary_color: teal,
      tertiary_color: marigold,
      light_color: masa,
      medium_color: mauve,
      dark_color: plum,
      primary_button_text: white,
      primary_button_hover: '#9d1049',
      primary_button_hover_text: white,
      secondary_button_text: white,
      secondary_button_hover: '#084f4f',
      secondary_button_hover_text: white,
      card_background_color: marigold,
      card_text_color: plum,

      header_font_url: 'url(/api/solmasa/files/fonts.css)',
      header_font_specifier: "'Lilita One', Arial",
      paragraph_font_url: 'url(/api/solmasa/files/fonts.css)',
      paragraph_font_specifier: "'Outfit', Arial",

      button_radius: '999px',
      card_radius: '20px',
      input_radius: '14px',
      button_text_transform: 'uppercase',

      thumbnail_dimension: null,
      thumbnail_border: 'circle',

      background_image: picture('background'),
      landing_page_overlay_color: null,
      landing_page_overlay_opacity: null,
      default_location_image: picture('restaurant'),
      user_onboarding_background: picture('background'),
      user_onboarding_text_color: plum,

      default_menu_display: 'list',
      menu_display_toggle: true,
    },
  ],

  navbar_settings: {
    background_color: marigold,
    icon_color: plum,
    text_color: plum,
    mobile_background_color: marigold,
    mobile_icon_color: plum,
    mobile_text_color: plum,
    button_color: plum,
    button_text_color: white,
    emphasized_text_color: '#8a0f40',
    promotional_button_color: '#8a0f40',
    close_button_color: plum,
    cart_badge_color: magenta,
    cart_badge_text_color: white,

    cart_type: 'basket',
    order_button_text: 'Get tacos',
    show_order_button: true,
    show_price: true,
    show_price_in_cart: true,
    center_logo: true,
    disable_hamburger_menu: false,
    fixed_navbar_width: false,
    footer: '<p>Solmasa, San Antonio. Hecho a mano, all night long.</p>',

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
  pwa_settings: { icon: picture('splash'), background_color: marigold, theme_color: magenta },

  mobile_app_settings: {
    background_color: white,
    active_text_color: magenta,
    inactive_text_color: mauve,
    home_section_copy: 'Home',
    active_home_icon: picture('tab-home-active'),
    inactive_home_icon: picture('tab-home'),
    order_section_copy: 'Tacos',
    active_order_icon: picture('tab-order-active'),
    inactive_order_icon: picture('tab-order'),
    rewards_section_copy: 'Rewards',
    active_rewards_icon: picture('tab-rewards-active'),
    inactive_rewards_icon: picture('tab-rewards'),
    more_section_copy: 'More',
    active_more_icon: picture('tab-more-active'),
    inactive_more_icon: picture('tab-more'),
    home_background_image: picture('background-phone'),
    home_deals_background_image: picture('background'),
    loyalty_program_details:
      '<p>One point for every dollar. A hundred points are a free taco, and nobody stops you from saving up.</p>',
  },
  onboarding: [
    {
      page_background: picture('background-phone'),
      page_content: slideText('¡Hola!', 'Tacos are ten minutes away. They usually are.'),
    },
    {
      page_background: picture('background-phone'),
      page_content: slideText('Eat, earn, eat', 'Every dollar is a point. A hundred points are a taco.'),
    },
  ],
  kiosk_content: {
    main_page_background_image: picture('background-phone'),
    confirmation_page_background_image: picture('background-phone'),
    confirmation_page_text_color: plum,
  },
} satisfies Partial<Collections>;
