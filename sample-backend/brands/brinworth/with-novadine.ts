import { withVendors } from '../with-vendors';
import { brinworth } from './brinworth';

export const brinworthWithNovadine = withVendors(brinworth, {
  key: 'novadine',
  title: 'NovaDine',
  vendorSetup: {
    order_provider: 'novadine',
    menu_provider: 'novadine',
    location_provider: 'novadine',
    order_history_provider: 'novadine',
    user_provider: 'novadine',
    payment_processing_provider: 'none',
  },
});
