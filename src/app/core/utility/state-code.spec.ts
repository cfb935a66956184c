/*
 * Looks up codes of both countries: `parseInt` reads 60601-4410 as 60601, while a small "k"
 * matches no province.
 */
import { getStateCodeFromZip } from './state-code';

it.each([
  ['90210', 'CA'],
  ['88510', 'TX'],
  ['88410', 'NM'],
  ['00601', 'PR'],
  ['20147', 'VA'],
  ['20500', 'DC'],
  ['39901', 'GA'],
  ['39701', 'MS'],
  ['60601-4410', 'IL'],
  ['00100', ''],
  ['K1A 0B1', 'ON'],
  ['H2X 1Y4', 'QB'],
  ['T2P1J9', 'AB'],
  ['k1a 0b1', ''],
  [null, ''],
])('%s', (code, state) => {
  expect(getStateCodeFromZip(code)).toBe(state);
});
