import { withVendors } from '../with-vendors';
import { brinworth } from './brinworth';

/** The phone app is followed on its way to the restaurant, and gets messages. */
export const brinworthWithRadar = withVendors(brinworth, {
  key: 'radar',
  title: 'Radar and OneSignal',
  vendorSetup: { customer_tracking_provider: 'radar', messaging_provider: 'onesignal' },
  collections: {
    main_settings: {
      ...brinworth.collections.main_settings,
      onesignal_app_id: 'brinworth',
    },
  },
});
