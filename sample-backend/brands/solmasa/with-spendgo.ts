import { withVendors } from '../with-vendors';
import { solmasa } from './solmasa';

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
  collections: { paytronix_configuration: [], spendgo_configuration: [{ show_code_as_barcode: true }] },
});
