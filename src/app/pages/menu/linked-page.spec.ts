/*
 * Checks which page a link leads to, with one small menu and a table of links.
 */
import { Menu } from '@app/records/menu';
import { linkedPage } from './linked-page';

/**
 * Product 7 is in both categories, so the first has to win. Category 12 and product 8 have no
 * slug, so their ids have to stand in.
 */
const menu = {
  categories: [
    {
      categoryID: '11',
      nameSlug: 'tacos',
      products: [{ productID: '1', globalID: '7', nameSlug: 'pastor' }],
    },
    {
      categoryID: '12',
      nameSlug: null,
      products: [
        { productID: '1', globalID: '7', nameSlug: 'pastor' },
        { productID: '2', globalID: '8', nameSlug: null },
      ],
    },
  ],
} as unknown as Menu;

// The columns are the case, the link's product, its category and the page expected.
it.each([
  ['the first category with the product', '7', null, ['tacos', 'pastor']],
  ['what has no slug, by its id', '8', null, ['12', '2']],
  ['a category by its slug', null, 'tacos', ['tacos']],
  ['a category by its id', null, '12', ['12']],
  ['the category, of both', '7', '12', ['12']],
  ['nowhere, when the menu lacks it', '9', 'pizza', null],
  ['nowhere without a link', null, null, null],
])('leads to %s', (_place, product, category, page) => {
  expect(linkedPage(menu, { product, category })).toEqual(page);
});
