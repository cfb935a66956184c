/*
 * Compares the exact text for each pair of limits, where a zero minimum or maximum counts as no
 * limit on that side.
 */
import { OptionGroup } from '@app/records/product';
import { choiceRule } from './choice-rule';

it.each([
  [0, 0, 'Choose Any Amount'],
  [2, 0, 'Choose At Least 2'],
  [2, 2, 'Choose 2'],
  [1, 3, 'Choose Up To 3'],
  [2, 4, 'Choose Up To 4, At Least 2'],
  // Such limits contradict each other.
  [3, 2, 'Choose Up To 2'],
])('from %i to %i: %s', (minRequired, maxAllowed, text) => {
  expect(choiceRule({ minRequired, maxAllowed } as OptionGroup)).toBe(text);
});
