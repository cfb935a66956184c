/*
 * Checks whether `placeOnMenu` names a product by its slug or its id, or gives null, using a small
 * menu with unique, repeated and missing names.
 */
import { Menu } from '@app/records/menu';
import { placeOnMenu } from './place-on-menu';

/**
 * Only a namesake in the same category forces the id, so product 1 keeps its name.
 */
const menu = {
  categories: [
    { nameSlug: 'pizza', products: [{ productID: '1', nameSlug: 'margherita' }] },
    {
      nameSlug: 'lunch',
      products: [
        { productID: '2', nameSlug: 'margherita' },
        { productID: '3', nameSlug: 'margherita' },
        { productID: '4' },
      ],
    },
  ],
} as Menu;

it.each([
  ['by its name', '1', 'margherita', ['pizza', 'margherita']],
  ['by its id if another one has its name', '2', 'margherita', ['lunch', '2']],
  ['by its id if it has no other', '4', undefined, ['lunch', '4']],
  ['no more once it is gone', '5', 'margherita', null],
])('finds a product %s', (_case, productID, nameSlug, expected) => {
  expect(placeOnMenu({ productID, nameSlug }, menu)).toEqual(expected);
});
