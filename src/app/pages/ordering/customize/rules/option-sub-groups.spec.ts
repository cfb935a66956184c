/*
 * Checks how option names are split into an ingredient and its variants. Each case turns bare
 * names into options, runs them through `generateSubgroups` and compares one line of text per
 * sub-group, so that a change in type, order or spacing shows.
 */
import { Option, OptionGroup } from '@app/records/product';
import { generateSubgroups } from './option-sub-groups';

const subGroups = (names: string[], displayType: OptionGroup['displayType'] = 'button-group') =>
  generateSubgroups({
    displayType,
    options: names.map((name) => ({ name }) as Option),
  } as OptionGroup).map(
    ({ name, type, subOptions }) => `${type} "${name}": ${subOptions.map((each) => each.name).join(', ')}`,
  );

// A sub-group keeps the type of its first option: "Ham - Extra" makes a button group, which "Ham -
// Left Half" then joins. "Regular" alone matches nothing, because the prefix includes a space.
it.each([
  [
    ['Pepperoni - Whole Pie', 'Pepperoni - Left Half', 'Pepperoni - Right Half', 'Pepperoni - Extra'],
    ['half-and-half "Pepperoni ": Whole Pie, Left Half, Right Half, Extra'],
  ],
  [['Light Onions', 'Regular Onions', 'Extra Onions'], ['button-group "Onions": Light, Regular, Extra']],
  [['pepperoni - left half'], ['half-and-half "pepperoni ": Left Half']],
  [['Extra Cheese - Extra'], ['button-group "Extra Cheese ": Extra']],
  [['Ham - Remove Left Half'], ['half-and-half "Ham ": Remove Left Half']],
  [
    ['Ham - Extra', 'Light Ham', 'Ham - Left Half'],
    ['button-group "Ham ": Extra, Left Half', 'button-group "Ham": Light'],
  ],
  [['Regular', 'Extra', 'Chile flakes'], []],
])('takes %j for %j', (names, expected) => expect(subGroups(names)).toEqual(expected));

it('leaves groups alone that are not shown as buttons', () => {
  expect(subGroups(['Light Onions', 'Extra Onions'], 'simple')).toEqual([]);
});
