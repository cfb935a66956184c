/*
 * Checks that placeOnMenu() names a product so that find() leads back to it, on a small menu full
 * of names, prices and ids that clash.
 */
import { Menu } from '@app/records/menu';
import { find } from './menus';
import { placeOnMenu } from './place-on-menu';

/**
 * Product 8 has the slug "5", which is also another product's id. Products 5 and 6 share name and
 * price, so just the id tells them apart.
 */
const menu = {
  categories: [
    { nameSlug: 'pizza', products: [{ productID: '1', nameSlug: 'margherita', priceCents: 900 }] },
    {
      nameSlug: 'lunch',
      products: [
        { productID: '2', nameSlug: 'margherita', priceCents: 900 },
        { productID: '3', nameSlug: 'margherita', priceCents: 700 },
        { productID: '4' },
        { productID: '5', nameSlug: 'soup', priceCents: 500 },
        { productID: '6', nameSlug: 'soup', priceCents: 500 },
        { productID: '8', nameSlug: '5', priceCents: 500 },
      ],
    },
  ],
} as Menu;

it.each([
  ['by its name', '1', ['pizza', 'margherita']],
  ['by its name, though that is another one’s id', '8', ['lunch', '5']],
  ['by its price, too, if another one has its name', '3', ['lunch', 'margherita for 700']],
  ['by its id if another one has both', '6', ['lunch', '6']],
  ['by its id if it has no name', '4', ['lunch', '4']],
])('finds a product %s', (_case, productID, expected) => {
  const place = placeOnMenu({ productID }, menu);
  expect(place).toEqual(expected);
  // Slugs are tried before ids, so "5" has to lead to product 8.
  expect(find(find(menu.categories, place![0]).products, place![1])).toMatchObject({ productID });
});

it('finds no product that is gone', () => expect(placeOnMenu({ productID: '7' }, menu)).toBeNull());
