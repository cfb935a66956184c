/*
 * Checks the recognised brand together with the mask built from it, including both sides of a
 * range's edge: 2720 is still Mastercard, while 2721 is unknown and gets the default mask.
 */
import { cardMask, findCardBrand } from './card-brand';

it.each([
  ['', undefined, '0000-0000-0000-0000'],
  ['4', 'visa', '0000-0000-0000-0000999'],
  ['2221', 'mastercard', '0000-0000-0000-0000'],
  ['2720', 'mastercard', '0000-0000-0000-0000'],
  ['2721', undefined, '0000-0000-0000-0000'],
  ['37', 'american-express', '0000-000000-00000'],
  ['6011', 'discover', '0000-0000-0000-0000999'],
  ['30', undefined, '0000-0000-0000-0000'],
])('the number %j is of %s, in the mask %s', (number, type, mask) => {
  const brand = findCardBrand(number);
  expect(brand?.type).toBe(type);
  expect(cardMask(brand)).toBe(mask);
});
