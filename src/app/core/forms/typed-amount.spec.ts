/*
 * Checks tidying and reading an amount together.
 */
import { plainAmount, tidyAmount } from './typed-amount';

it.each([
  ['5', '5', '5'],
  ['.5', '.5', '.5'],
  ['4,5', '4,5', '4.5'],
  ['4,50 €', '4,50', '4.50'],
  ['$1,234.505', '$1,234.50', '1234.50'],
  ['1,234', '1,234', '1234'],
  ['1,234,5', '1,234,5', '1234.5'],
  ['4,', '4,', '4'],
  ['x1.2.3', '1.23', '1.23'],
])('reads %j, typed key by key, as %j', (typed, shown, amount) => {
  // Each key meets text that is already tidied: "1.2." loses its second point, so the 3 makes it
  // "1.23".
  const text = [...typed].reduce((before, key) => tidyAmount(before + key), '');
  expect([text, plainAmount(text)]).toEqual([shown, amount]);
});
