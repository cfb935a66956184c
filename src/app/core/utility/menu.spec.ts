import { Category } from '@app/records/menu';
import { Product } from '@app/records/product';
import { UserRole } from '@app/records/user-role';
import { categoryImage, visibleTo } from './menu';

const product = (thumbnailImageURL: string | null, standardImageURL: string | null) =>
  ({ thumbnailImageURL, standardImageURL }) as Product;

describe('menu', () => {
  it.each([
    ['guests', UserRole.guest, ['Burger']],
    ['members, asked for alone', UserRole.member, ['Secret Burger']],
    ['all', UserRole.all, ['Burger', 'Secret Burger']],
    ['a guest who is not known yet', null, ['Burger', 'Secret Burger']],
  ])('shows %s what is meant for them', (_who, role, names) => {
    const products = [{ name: 'Burger' }, { name: 'Secret Burger', hideFromGuests: true }];
    expect(visibleTo(products, role)?.map(({ name }) => name)).toEqual(names);
  });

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
