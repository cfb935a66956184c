/*
 * Holds the promotional part of a brand's CMS: deals, banners, the announcement bar, promotion
 * texts and the pop-up. It is plain data that refers to the rest of the brand by literal strings,
 * so related values have to be changed together. '$44.95' stands in a deal and again in
 * `menu_promotion_text`, and '20% off' goes with the coupon TACOTUESDAY in `offers.ts`.
 */
import type { Collections } from '../collections';
import { picture } from './picture';

/**
 * The two cards divide the audience: signed-in members are led to their rewards, guests to the
 * sign-up page. In `category_card_promotion`, the handler keeps the first three parts of the path.
 * On '/menu/mercado/tacos' these are '', 'menu' and 'mercado', which gives
 * '/menu/mercado/tacos/taco-dozen/modify'; '/menu/mercado' gives the same. `return false` keeps
 * the browser from also following the `href`. The pop-up has all its texts although `popup_active`
 * is false.
 */
export const promotions = {
  // The brand has written its home page itself.
  brochure_content: [],
  brochure: [],

  features: [
    {
      status: 'published',
      section: 'deals',
      image: picture('taco-dozen'),
      price_heading: '$44.95',
      top_divider: false,
      main_heading: 'Twelve tacos',
      bottom_divider: true,
      subheading: 'Any mix, with salsas and limes',
      body: null,
      disclaimer_text: null,
      button_text: 'Feed the table',
      button_link: '/menu/mercado',
    },
    {
      status: 'published',
      section: 'deals',
      image: picture('churros'),
      price_heading: '$5.95',
      top_divider: false,
      main_heading: 'Five churros',
      bottom_divider: true,
      subheading: 'Hot, with chocolate or cajeta',
      body: null,
      disclaimer_text: null,
      button_text: 'Yes, please',
      button_link: '/menu/mercado',
    },
  ],
  banners: [
    // Has lost its picture.
    { section: 'carousel', display_to: 'both', image: null, image_link: '/locations' },
    { section: 'carousel', display_to: 'both', image: picture('promotion'), image_link: '/menu/mercado' },
    { section: 'card', display_to: 'signedin', image: picture('al-pastor'), image_link: '/profile/rewards' },
    { section: 'card', display_to: 'guests', image: picture('churros'), image_link: '/user/create-account' },
  ],

  promotional_content: {
    announcement_bar: 'Join and the first taco is on us.',
    announcement_bar_color: '#c2185b',
    announcement_bar_text_color: '#ffffff',
    announcement_bar_link: '/user/create-account',

    menu_promotion_background: picture('promotion'),
    menu_promotion_background_mobile: picture('promotion-phone'),
    menu_promotion_text: '<h2><a href="/locations?category=tacos">Twelve tacos, $44.95</a></h2>',
    cart_promotion_background: null,
    cart_promotion_background_mobile: null,
    cart_promotion_text: null,
    upsell_promotion_background: null,
    upsell_promotion_background_mobile: null,
    upsell_promotion_text: null,
    confirm_promotion_background: null,
    confirm_promotion_background_mobile: null,
    confirm_promotion_text: null,
    giftcard_promotion_background: picture('promotion'),
    giftcard_promotion_background_mobile: picture('promotion-phone'),
    giftcard_promotion_text: '<h2 style="color: #2a1436; font-size: 2.5rem">Give tacos</h2>',
    category_card_background: picture('background'),
    category_card_background_mobile: picture('background-phone'),
    category_card_promotion:
      // The link leads to twelve tacos of the open restaurant, also from the page of its tacos.
      `<div style="padding: 1rem; border-radius: 1rem; background: #fff">
        <h3>Taco Tuesday</h3>
        <p><a href="/locations?category=tacos" onclick="emitCustomLink(location.pathname.split('/', 3).join('/') + '/tacos/taco-dozen/modify'); return false">20% off</a> with our coupon.</p>
      </div>`,

    popup_active: false,
    popup_image: picture('al-pastor'),
    popup_eyebrow_text: 'New here?',
    popup_heading_text: 'Your first taco is free',
    popup_heading_color: '#c2185b',
    popup_subheading_text: 'For members',
    popup_body_text: 'Joining takes a minute. The taco takes three.',
    popup_button_text: 'Join now',
    popup_button_link: '/user/create-account',
  },
} satisfies Partial<Collections>;
