/*
 * Assembles one brand from the modules beside it. Restaurants, menu, options and offers go into
 * the Brand as they are, and the same values also pass through the content helpers to become CMS
 * collections, so both sides describe the same dishes. The collections start with
 * noVendorConfigurations, and what is spread after it wins where keys are equal. The variants of
 * the brand copy this object and replace parts of it.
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
import { home } from './home';
import { look } from './look';
import { menu, singleUseItems } from './menu';
import { coupons, donation } from './offers';
import { optionGroups } from './options';
import { customPages } from './pages';
import { picture } from './picture';
import { restaurants } from './restaurants';
import { settings } from './settings';
import { texts } from './texts';

/**
 * The single-use items come last and only in this list. Categories and products are made from it,
 * while the brand's menu leaves them out and carries them in a field of their own.
 */
const sections = [...menu, singleUseItems];
/**
 * These are product ids. The brand and its product content both take this list, so the two can't
 * drift apart.
 */
const upsells = [1501, 1503, 1506, 1703, 1704];

/** A neighborhood restaurant with a wood-fired oven. Olo is its only vendor, for everything. */
export const brinworth: Brand = {
  projectKey: 'brinworth',
  hosts: ['localhost', '127.0.0.1', 'brinworth.localhost'],
  name: 'Brinworth',
  pictures: 'sample-backend/brands/brinworth/pictures',
  restaurants,
  menu,
  singleUseItems,
  optionGroups,
  upsells,
  coupons,
  rewards: [],
  donation,
  collections: {
    ...noVendorConfigurations,
    ...settings,
    ...look,
    ...texts,
    ...home,
    custom_pages: customPages,
    locations: contentLocations(restaurants, picture),
    categories: contentCategories(sections, picture),
    products: contentProducts(sections, upsells, picture),
    modifier_groups: contentModifierGroups(
      optionGroups,
      ['side', 'secondSide', 'twoSides', 'mealDrink'],
      [
        'temperature',
        'flatbreadSize',
        'flatbreadFinish',
        'ownFlatbreadSize',
        'shareSize',
        'shakeSize',
        'drinkSize',
        'finish',
        'secondCheese',
      ],
      // Those that are shown on the card of an option needn't be listed once more.
      ['grillStation', 'beanPot', 'finish', 'secondCheese'],
    ),
    ingredients: contentIngredients(optionGroups, menu, picture, {
      Pepperoni: 'ingredient-pepperoni',
      'Roasted mushrooms': 'ingredient-mushrooms',
      'Charred peppers': 'ingredient-peppers',
      'Red onion': 'ingredient-onion',
      'Fresh basil': 'ingredient-basil',
      'Roast chicken': 'ingredient-chicken',
    }),
  },
};
