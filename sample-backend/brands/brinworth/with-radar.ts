import { withVendors } from '../with-vendors';
import { brinworth } from './brinworth';

const { main_settings, theme_colors, promotional_content } = brinworth.collections;

/** The phone app is followed on its way to the restaurant, gets messages, and greets its guests with a pop-up. */
export const brinworthWithRadar = withVendors(brinworth, {
  key: 'radar',
  title: 'Radar and OneSignal',
  vendorSetup: { customer_tracking_provider: 'radar', messaging_provider: 'onesignal' },
  collections: {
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
