/*
 * Builds on the variant with favorites, so whatever that one changed is the starting point here.
 * The restaurants are filtered first, and the same shorter list goes into the brand and into its
 * `locations`, which keeps the two in step.
 */
import { contentLocations } from '../content';
import { withVendors } from '../with-vendors';
import { brinworthWithFavorites as brinworth } from './with-favorites';
import { picture } from './picture';

const { main_settings, navbar_settings, theme_colors } = brinworth.collections;
/**
 * Destructuring needs at least one theme row; an empty list would throw while the module loads.
 */
const [{ primary_color, primary_button_text }] = theme_colors;

/** TastyIgniter only knows orders that guests fetch at the counter. */
const restaurants = brinworth.restaurants.filter(({ handoffs }) => handoffs.includes('pickup'));

/**
 * `restaurants` has to follow the spread to replace the full list. Since `contentLocations` marks
 * index 0 as the static menu, dropping the first restaurant passes that mark to the next.
 */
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
        ...main_settings,
        disable_coupon: true,
        allow_coupon_codes: false,
        show_donations: false,
        show_group_order: false,
      },
      // The bars have the brand's main colour.
      navbar_settings: {
        ...navbar_settings,
        background_color: primary_color,
        icon_color: primary_button_text,
        text_color: primary_button_text,
        emphasized_text_color: primary_button_text,
        button_color: primary_button_text,
        button_text_color: primary_color,
      },
      locations: contentLocations(restaurants, picture),
    },
  },
);
