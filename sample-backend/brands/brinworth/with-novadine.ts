/*
 * Moves the brand to NovaDine in two steps: withVendors swaps providers and settings, then the
 * export adds rewards and adjusts the restaurants. It starts from the menu with favorites, where a
 * dish appears in two categories. The Paytronix variant builds on the result.
 */
import type { RewardFacts } from '../../brand';
import { loyaltySections } from '../content';
import { withVendors } from '../with-vendors';
import { brinworthWithFavorites as brinworth } from './with-favorites';

/**
 * The second reward costs 150 points, the same as loyalty_points_threshold below. Its empty
 * product list goes with an amount off the whole order.
 */
const rewards: RewardFacts[] = [
  {
    id: 71,
    name: 'Free Skillet Cornbread',
    description: 'With any order that has it in it.',
    points: 60,
    products: [1506],
  },
  { id: 72, name: '$5 Off', description: 'Off your whole order.', points: 150, products: [], cents: 500 },
];

const site = withVendors(brinworth, {
  key: 'novadine',
  title: 'NovaDine',
  vendorSetup: {
    order_provider: 'novadine',
    menu_provider: 'novadine',
    location_provider: 'novadine',
    order_history_provider: 'novadine',
    user_provider: 'novadine',
    loyalty_provider: 'novadine',
    payment_processing_provider: 'none',
    customer_tracking_provider: 'none',
  },
  collections: {
    novadine_config: [{ provider: null }],
    main_settings: {
      ...brinworth.collections.main_settings,
      // NovaDine has no group orders.
      show_group_order: false,
      loyalty_points_threshold: 150,
      loyalty_sections: loyaltySections(
        ['rewards', 'Your rewards', 'star'],
        ['orders', 'Your last orders', 'bag'],
        ['payments', 'Saved cards', 'credit-card'],
        ['profile', 'Your details', 'person'],
      ),
    },
  },
});

/**
 * Spreading false adds nothing, so other restaurants keep their hours. The seven equal entries
 * close at 02:00, which is earlier than they open and so falls on the next day.
 */
export const brinworthWithNovadine = {
  ...site,
  rewards,
  restaurants: site.restaurants.map((restaurant) => ({
    ...restaurant,
    // NovaDine knows no fees but that for the delivery.
    bagFeeCents: 0,
    // One restaurant is open until after midnight.
    ...(restaurant.slug === 'university-row' && {
      hours: Array<string>(7).fill('17:00-02:00'),
      isClosedToday: false,
    }),
  })),
};
