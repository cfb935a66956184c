/*
 * Derives a variant of `brinworth` by handing `withVendors` a key, a title, the two vendor choices
 * and five collections. Single records begin with a spread of the brand's own record and then name
 * what differs. That order matters: an override placed before the spread would lose to the brand's
 * value.
 */
import { withVendors } from '../with-vendors';
import { brinworth } from './brinworth';
import { picture } from './picture';

/**
 * These objects belong to `brinworth` as well, so they are spread into new ones and not written
 * to. Of `theme_colors`, only the first row reaches the variant.
 */
const { branding, main_settings, navbar_settings, theme_colors, promotional_content } = brinworth.collections;
const logo = picture('logo-light');
const black = '#111';
const white = '#fff';

/** The phone app is followed on its way to the restaurant, gets messages, and greets its guests with a pop-up. */
export const brinworthWithRadar = withVendors(brinworth, {
  key: 'radar',
  title: 'Radar and OneSignal',
  vendorSetup: { customer_tracking_provider: 'radar', messaging_provider: 'onesignal' },
  collections: {
    branding: { ...branding, main_logo: logo, homepage_logo: logo, more_page_logo: logo },
    navbar_settings: {
      ...navbar_settings,
      background_color: black,
      icon_color: white,
      text_color: white,
      mobile_background_color: black,
      mobile_icon_color: white,
      mobile_text_color: white,
      emphasized_text_color: '#e9a53a',
    },
    main_settings: { ...main_settings, onesignal_app_id: 'brinworth' },
    theme_colors: [
      {
        ...theme_colors[0],
        light_color: '#222',
        dark_color: 'rgb(238, 238, 238)',
        user_onboarding_text_color: null,
      },
    ],
    promotional_content: {
      ...promotional_content,
      popup_active: true,
      popup_heading_text: 'Hot when you get here',
      popup_body_text: 'Tell us that you are on your way, and we light the fire for you.',
      popup_button_text: 'Order Now',
      popup_button_link: '/locations',
    },
  },
});
