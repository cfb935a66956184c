import { contentLocations } from '../content';
import { withVendors } from '../with-vendors';
import { brinworthWithFavorites as brinworth } from './with-favorites';
import { picture } from './picture';

/** TastyIgniter only knows orders that guests fetch at the counter. */
const restaurants = brinworth.restaurants.filter(({ handoffs }) => handoffs.includes('pickup'));

export const brinworthWithTastyIgniter = withVendors(
  { ...brinworth, restaurants },
  {
    key: 'tastyigniter',
    title: 'TastyIgniter',
    vendorSetup: {
      order_provider: 'tastyigniter',
      menu_provider: 'tastyigniter',
      location_provider: 'tastyigniter',
      order_history_provider: 'olo',
      user_provider: 'tastyigniter',
      payment_processing_provider: 'none',
      credit_card_provider: 'none',
      gift_card_provider: 'none',
      delivery_provider: 'none',
    },
    collections: {
      main_settings: {
        ...brinworth.collections.main_settings,
        disable_coupon: true,
        allow_coupon_codes: false,
        show_donations: false,
        show_group_order: false,
      },
      locations: contentLocations(restaurants, picture),
    },
  },
);
