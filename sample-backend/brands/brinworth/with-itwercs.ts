import { destinations } from '../../vendors/itwercs/itwercs-order';
import { loyaltySections } from '../content';
import { withVendors } from '../with-vendors';
import { brinworthWithFavorites as brinworth } from './with-favorites';

const { main_settings, datacap_config } = brinworth.collections;

export const brinworthWithItwercs = withVendors(brinworth, {
  key: 'itwercs',
  title: 'itwercs',
  vendorSetup: {
    order_provider: 'itwercs',
    menu_provider: 'itwercs',
    location_provider: 'itwercs',
    order_history_provider: 'itwercs',
    user_provider: 'itwercs',
    payment_processing_provider: 'datacap',
    credit_card_provider: 'datacap',
    gift_card_provider: 'none',
    delivery_provider: 'none',
  },
  collections: {
    main_settings: {
      ...main_settings,
      // itwercs knows none of these.
      disable_coupon: true,
      allow_coupon_codes: false,
      show_donations: false,
      show_group_order: false,
      // Guests can join with an order, but not sign in.
      checkout_user_sign_up: true,
      prompt_login_at_checkout: false,
      // It lists neither their orders nor their cards.
      loyalty_sections: loyaltySections(['profile', 'Your details', 'person']),
    },
    datacap_config: datacap_config.map((settings) => ({ ...settings, web_token: 'sample' })),
    itwercs_config: [
      {
        sandbox_mode: false,
        // Orders without a number are for a table, and cards without one have that of "0".
        handoff_type: { 0: destinations.pickup, 5: null },
        payment_type: { 0: 1, 3: 5, 5: 6, 6: 7, 7: null },
      },
    ],
  },
});
