/*
 * Derives a variant in which Spendgo replaces Paytronix for members and loyalty, and gift cards
 * move to Olo.
 */
import { loyaltySections } from '../content';
import { withVendors } from '../with-vendors';
import { solmasa } from './solmasa';

/**
 * The loyalty sections replace the base brand's list as a whole, so the four that stay are written
 * out again and only 'activity' is gone.
 */
export const solmasaWithSpendgo = withVendors(solmasa, {
  key: 'spendgo',
  title: 'Spendgo',
  vendorSetup: {
    user_provider: 'spendgo',
    loyalty_provider: 'spendgo',
    messaging_provider: 'none',
    gift_card_purchase_provider: 'none',
    gift_card_provider: 'olo',
  },
  collections: {
    paytronix_configuration: [],
    spendgo_configuration: [{ show_code_as_barcode: true }],
    main_settings: {
      ...solmasa.collections.main_settings,
      enable_qr_scanner: false,
      // Spendgo has no offers, no list of what was earned, and nothing to buy with points.
      loyalty_sections: loyaltySections(
        ['rewards', 'Your rewards', 'gift'],
        ['orders', 'Have it again', 'bag'],
        ['payments', 'Saved cards', 'credit-card'],
        ['profile', 'Your details', 'person'],
      ),
    },
  },
});
