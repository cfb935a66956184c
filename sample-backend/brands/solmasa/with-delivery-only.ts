import { withVendors } from '../with-vendors';
import { solmasa } from './solmasa';

const { main_settings, paytronix_configuration } = solmasa.collections;
const question = { 'Input Mode': null, 'Force Full Width': false, 'Max Length': null, 'Min Length': null };

/** Nobody picks up, and the brand has other questions for new members. */
export const solmasaWithDeliveryOnly = withVendors(solmasa, {
  key: 'delivery',
  title: 'nothing but deliveries',
  vendorSetup: { pickup_provider: 'none' },
  collections: {
    // Bonus cards have no picture then, and mailed ones none to choose.
    paytronix_configuration: paytronix_configuration.map((settings) => ({
      ...settings,
      oauth_base_url: null,
      purchase_gift_cards: false,
    })),
    main_settings: {
      ...main_settings,
      custom_user_fields: [
        {
          ...question,
          'Provider Field Name': 'houseRules',
          'Display Name': 'I accept the house rules',
          'Input Type': 'checkbox',
          Required: true,
        },
        {
          ...question,
          'Provider Field Name': 'favoriteSalsa',
          'Display Name': 'Favorite Salsa',
          'Input Type': null,
          Required: false,
        },
      ],
    },
  },
});
