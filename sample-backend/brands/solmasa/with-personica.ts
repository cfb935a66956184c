import { withVendors } from '../with-vendors';
import { solmasa } from './solmasa';

export const solmasaWithPersonica = withVendors(solmasa, {
  key: 'personica',
  title: 'Personica',
  vendorSetup: {
    user_provider: 'personica',
    loyalty_provider: 'personica',
    messaging_provider: 'none',
    gift_card_purchase_provider: 'none',
    gift_card_provider: 'olo',
  },
  collections: { paytronix_configuration: [] },
});
