/*
 * Decodes three texts with one seven-digit key; no code is longer, so the key's digits never start
 * over here.
 */
import { base64DecodeXOR } from './coupon-code';

it.each([
  ['as it was made', 'ZXN+dXlz', 'TAMALE'],
  ['with the blank that an address makes of a plus', 'ZXN dXlz', 'TAMALE'],
  ['without its padding', 'Znt9FAA', 'WIN 5'],
])('reads a coupon %s', (_case, text, code) => {
  expect(base64DecodeXOR(text, 1234567)).toBe(code);
});
