/*
 * Checks the tip arithmetic on plain numbers: percentage to dollars, cents back to a preset, and
 * the text of the field in both directions.
 */
import { presetOf, shownTip, tipOf, typedTip } from './tip-amount';

it.each([
  [15, 900, 1.35],
  [15, 1234, 1.851],
  [18, 2995, 5.391],
  [20, 0, 0],
])('%d percent of %d cents are %d dollars', (percentage, subTotalCents, dollars) => {
  expect(tipOf(percentage, subTotalCents)).toBe(dollars);
});

// 15% of 1010 cents is 151.5, so 151 and 152 both count as that preset.
it.each([
  [0, 1234, 0],
  [185, 1234, 15],
  [247, 1234, 20],
  [151, 1010, 15],
  [152, 1010, 15],
  [200, 1234, null],
])('%d cents on %d are the preset %s', (tipCents, subTotalCents, preset) => {
  expect(presetOf(tipCents, subTotalCents)).toBe(preset);
});

it.each([
  [0, '', null],
  [350, '$3.50', 3.5],
  [123450, '$1,234.50', 1234.5],
])('%d cents are shown as %j and read as %s dollars', (cents, text, dollars) => {
  expect(shownTip(cents)).toBe(text);
  expect(typedTip(text)).toBe(dollars);
});
