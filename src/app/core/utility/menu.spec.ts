/*
 * Checks how the menu's helpers name, filter and illustrate products, on bare objects that are
 * cast to records and carry just the fields needed.
 */
import { Category, Menu } from '@app/records/menu';
import { Product } from '@app/records/product';
import { UserRole } from '@app/records/user-role';
import { categoryImage, productSlug, visibleTo } from './menu';

const product = (thumbnailImageURL: string | null, standardImageURL: string | null) =>
  ({ thumbnailImageURL, standardImageURL }) as Product;

describe('menu', () => {
  it('opens dishes by their names, and by its id one whose name another of its category has', () => {
    // The second soup finds the first under its slug and falls back to its id. The third has no
    // slug at all, so its id is used, too. The fourth is the first "soup" of its own category and
    // keeps the name, although another category has it as well.
    const soup = (productID: string, nameSlug = 'soup') => ({ productID, nameSlug }) as Product;
    const categories = [
      { products: [soup('1'), soup('2'), soup('3', '')] },
      { products: [soup('4')] },
    ] as Category[];
    const slugs = categories.flatMap(({ products }) =>
      products.map((product) => productSlug(product, { categories } as Menu)),
    );
    expect(slugs).toEqual(['soup', '2', '3', 'soup']);
    expect(productSlug(soup('1'), null)).toBe('soup');
  });

  // The role `member` gives only the hidden entries, while `all` and an unknown role filter
  // nothing. An entry without the flag counts as visible to guests.
  it.each([
    ['guests', UserRole.guest, ['Burger']],
    ['members, asked for alone', UserRole.member, ['Secret Burger']],
    ['all', UserRole.all, ['Burger', 'Secret Burger']],
    ['a guest who is not known yet', null, ['Burger', 'Secret Burger']],
  ])('shows %s what is meant for them', (_who, role, names) => {
    const products = [{ name: 'Burger' }, { name: 'Secret Burger', hideFromGuests: true }];
    expect(visibleTo(products, role)?.map(({ name }) => name)).toEqual(names);
  });

  // The order of the products matters more than the kind of picture: the second product's large
  // one wins over the third's thumbnail.
  it.each([
    ['its own', 'own', [product('thumbnail', null)], 'own'],
    [
      'its first product’s',
      null,
      [product(null, null), product(null, 'large'), product('small', null)],
      'large',
    ],
    ['none', null, [product(null, null)], null],
  ])('gives a category a picture: %s', (_case, thumbnailImageURL, products, image) => {
    expect(categoryImage({ thumbnailImageURL, products } as Category)).toBe(image);
  });
});
