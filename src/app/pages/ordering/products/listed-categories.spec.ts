/*
 * Checks which categories each kind of user sees, and how wide a promotion is after a given number
 * of cards.
 */
import { Category } from '@app/records/menu';
import { Product } from '@app/records/product';
import { User } from '@app/records/user';
import { listedCategories } from './listed-categories';
import { promotionSpan } from '@app/pages/menu/promotion-span';

/**
 * `rest` comes last, so each category below differs from a visible, orderable one in a single
 * property.
 */
const category = (name: string, rest: Partial<Category> = {}) =>
  ({ name, products: [{} as Product], hasAvailableProducts: true, isHidden: false, ...rest }) as Category;

const categories = [
  category('tacos'),
  category('club', { hideFromGuests: true }),
  category('breakfast', { hasAvailableProducts: false }),
  category('hidden', { isHidden: true }),
  category('empty', { products: [] }),
];

// "breakfast" needs `showAll`, while "hidden" and "empty" stay out even then. Without a user the
// list is empty.
it.each([
  ['a guest', { isGuest: true }, false, ['tacos']],
  ['a guest who wants the full menu', { isGuest: true }, true, ['tacos', 'breakfast']],
  ['a member', { isGuest: false }, false, ['tacos', 'club']],
  ['nobody yet', null, true, []],
])('shows %s what is for them', (_who, user, showAll, expected) => {
  const listed = listedCategories(categories, user as User | null, showAll);
  expect(listed.map(({ name }) => name)).toEqual(expected);
});

// The spans fit rows of 12 units. At 1280 a card takes 3, so 4 cards leave no gap (null) and 5
// leave 9.
it.each([
  [800, [12, 12, 12, 12]],
  [1000, [null, 6, null, 6]],
  [1280, [null, 9, 6, 3]],
])('fills the last row of a window %i wide with a promotion', (width, spans) => {
  expect([4, 5, 6, 7].map((count) => promotionSpan(count, width))).toEqual(spans);
});
