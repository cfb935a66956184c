/*
 * Puts the brand together from its parts. The restaurants, the menu and the option groups are used
 * twice: as they are, and turned into CMS collections by the content helpers, so both views come
 * from the same data. In the collections a later spread or key replaces an earlier one, so
 * noVendorConfigurations has to come first to be no more than a default. The variants of the brand
 * are built from this object.
 */
import type { Brand } from '../../brand';
import {
  contentCategories,
  contentIngredients,
  contentLocations,
  contentModifierGroups,
  contentProducts,
  noVendorConfigurations,
} from '../content';
import { look } from './look';
import { menu } from './menu';
import { coupons, rewards } from './offers';
import { optionGroups } from './options';
import { customPages } from './pages';
import { picture } from './picture';
import { promotions } from './promotions';
import { restaurants } from './restaurants';
import { settings } from './settings';
import { texts } from './texts';

/**
 * Shared by the brand itself and by contentProducts, so that both work with the same four numbers.
 */
const upsells = [3301, 3302, 3401, 3501];

/** A taqueria that never closes. Olo takes the orders, and Paytronix runs the loyalty program. */
export const solmasa: Brand = {
  projectKey: 'solmasa',
  hosts: ['solmasa.localhost'],
  name: 'Solmasa',
  pictures: 'sample-backend/brands/solmasa/pictures',
  restaurants,
  menu,
  singleUseItems: null,
  optionGroups,
  upsells,
  coupons,
  rewards,
  donation: null,
  collections: {
    ...noVendorConfigurations,
    ...settings,
    ...look,
    ...texts,
    ...promotions,
    custom_pages: customPages,
    locations: contentLocations(restaurants, picture),
    categories: contentCategories(menu, picture),
    products: contentProducts(menu, upsells, picture),
    modifier_groups: contentModifierGroups(
      optionGroups,
      ['dozen', 'filling', 'comboDrink'],
      ['tortilla', 'drinkSize', 'houseSize'],
      // The CMS doesn't know the cheeses yet.
    ).filter(({ chain_group_id }) => chain_group_id !== String(optionGroups.houseCheese.id)),
    ingredients: contentIngredients(optionGroups, menu, picture, {}),
  },
};
