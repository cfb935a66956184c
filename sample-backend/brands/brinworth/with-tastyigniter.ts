import { withVendors } from '../with-vendors';
import { brinworth } from './brinworth';

export const brinworthWithTastyIgniter = withVendors(brinworth, {
  key: 'tastyigniter',
  title: 'TastyIgniter',
  vendorSetup: {
    order_provider: 'tastyigniter',
    menu_provider: 'tastyigniter',
    location_provider: 'tastyigniter',
    order_history_provider: 'olo',
    user_provider: 'tastyigniter',
    payment_processing_provider: 'none',
  },
});
