/*
 * Derives a variant of the brand in which Personica replaces Paytronix for members and loyalty.
 */
import { withVendors } from '../with-vendors';
import { solmasa } from './solmasa';

/**
 * The old main_settings are spread first, so the two entries after them win over the base brand's
 * values.
 */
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
  collections: {
    paytronix_configuration: [],
    personica_config: [
      { client_id: 'solmasa', tenant_id: null, enable_oauth: false, display_codes_as: 'barcode' },
    ],
    main_settings: {
      ...solmasa.collections.main_settings,
      enable_qr_scanner: false,
      force_login: true,
    },
  },
});
