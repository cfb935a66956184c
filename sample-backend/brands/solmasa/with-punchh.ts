/*
 * Derives a variant in which Punchh works together with Olo: six jobs, from orders to loyalty, go
 * to 'punchh-olo', while credit cards, pickup and delivery stay with Olo.
 */
import { withVendors } from '../with-vendors';
import { solmasa } from './solmasa';

/**
 * The variant for new members reuses this punchh_configuration, so a change to it shows up on that
 * site, too.
 */
export const solmasaWithPunchh = withVendors(solmasa, {
  key: 'punchh',
  title: 'Punchh',
  vendorSetup: {
    order_provider: 'punchh-olo',
    menu_provider: 'punchh-olo',
    location_provider: 'punchh-olo',
    order_history_provider: 'punchh-olo',
    user_provider: 'punchh-olo',
    loyalty_provider: 'punchh-olo',
    messaging_provider: 'none',
    gift_card_purchase_provider: 'none',
    gift_card_provider: 'olo',
  },
  collections: {
    paytronix_configuration: [],
    punchh_configuration: [
      {
        punchh_client_id: 'solmasa-punchh',
        sandbox_mode: true,
        enable_oauth: false,
        enable_catering: false,
        catering_link: null,
        guest_catering_link: null,
        display_codes_as: 'QR Code',
      },
    ],
    main_settings: {
      ...solmasa.collections.main_settings,
      // Codes for the till are listed among the banked dollars.
      transaction_type_tags: ['redemption'],
    },
  },
});
