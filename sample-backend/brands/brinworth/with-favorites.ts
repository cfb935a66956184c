import type { Brand, MenuSection } from '../../brand';
import { contentCategories } from '../content';
import { brinworth } from './brinworth';
import { picture } from './picture';

const names = ['Oak-Smoked Wings', 'Skillet Mac & Cheese', 'Tannery Lager'];
const { menu, collections } = brinworth;

const favorites: MenuSection = {
  id: 20,
  name: 'Neighborhood Favorites',
  description: 'What the tables around you are having.',
  picture: 'skillet-mac-cheese',
  products: menu.flatMap(({ products }) => products).filter(({ name }) => names.includes(name)),
  content: { category_order: menu.length + 1, home_page_menu_sort: menu.length + 1 },
};

/** For vendors at which a dish can be in several categories. At Olo, each would be another dish. */
export const brinworthWithFavorites: Brand = {
  ...brinworth,
  menu: [...menu, favorites],
  collections: {
    ...collections,
    categories: [...collections.categories, ...contentCategories([favorites], picture)],
  },
};
