import { withVendors } from '../with-vendors';
import { brinworth } from './brinworth';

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
  },
});
