/*
 * Checks the limits of a group, counted in units or in choices, and whether groups, options and
 * products are complete. Some of the functions take the chosen options as a list, while others go
 * by the marks on the options, so the helper for chosen groups sets the marks and tests pass its
 * options on as the list. A mark alone is not enough for the first kind, nor a list for the
 * second.
 */
import { Option, OptionGroup, Product } from '@app/records/product';
import { choicesLeft, countOf, isGroupFull, quantityLeft } from './limits';
import { customizationCompletion, isGroupComplete, isOptionValid } from './completion';
import { optionNames } from './shown-groups';

function option(name: string, changes: Partial<Option> = {}): Option {
  return { optionID: name, name, isSelected: false, quantity: 1, optionGroups: [], ...changes } as Option;
}

function group(options: Option[], changes: Partial<OptionGroup> = {}): OptionGroup {
  return {
    description: null,
    mandatorySelection: false,
    minRequired: 0,
    maxAllowed: 0,
    options,
    ...changes,
  } as OptionGroup;
}

/** A group with one chosen option for each quantity. */
function chosenGroup(quantities: number[], changes: Partial<OptionGroup>): OptionGroup {
  return group(
    quantities.map((quantity, i) => option(`${i}`, { quantity, isSelected: true })),
    changes,
  );
}

describe('options', () => {
  it.each([
    ['leaves what the others do not take', 5, 2],
    ['without a limit', 0, Infinity],
  ])('quantity of an option: %s', (_case, maxTotalQuantity, left) => {
    // The other two options take 3 of the 5 units, which leaves 2. The 4 units of the option from
    // elsewhere must not count, as it isn't in this group.
    const toppings = chosenGroup([1, 2, 1], { maxTotalQuantity });
    const elsewhere = option('elsewhere', { quantity: 4 });
    expect(quantityLeft(toppings.options[0], toppings, [...toppings.options, elsewhere])).toBe(left);
  });

  it('counts what is sent, also if a later choice has left less room', () => {
    // These add up to 9 where 8 are allowed. The most for each option must not fall below what is
    // already sent, or the screen would show less than the order holds.
    const dips = chosenGroup([4, 4, 1], { maxChoiceQuantity: 4, maxTotalQuantity: 8 });
    const counts = dips.options.map((dip) => countOf(dip, dips, dips.options));
    expect(counts.map(({ count, most }) => [count, most])).toEqual([4, 4, 1].map((sent) => [sent, sent]));
  });

  it('counts the choices left', () => {
    const toppings = chosenGroup([3, 1], { maxAllowed: 3 });
    // Three units of one option are still one choice, so two of the three places are taken.
    expect(choicesLeft(toppings, toppings.options)).toBe(1);
    expect(choicesLeft({ ...toppings, maxAllowed: 0 }, toppings.options)).toBe(Infinity);
  });

  // Five units of a single option don't fill a group that allows two choices. If both limits are
  // 3, the units decide: 1 and 2 fill it with only two choices.
  it.each([
    ['no limit', 0, 0, [1, 1], false],
    ['as many choices as allowed', 2, 6, [1, 1], true],
    ['many units of one choice', 2, 6, [5], false],
    ['all units, where they are as many as the choices', 3, 3, [1, 2], true],
    ['no limit on units', 1, 0, [1], false],
  ])('full group: %s', (_case, maxAllowed, maxTotalQuantity, quantities, isFull) => {
    expect(isGroupFull(chosenGroup(quantities, { maxAllowed, maxTotalQuantity }))).toBe(isFull);
  });

  // A mandatory group without a minimum wants exactly one choice, so two are wrong. With a minimum
  // of 2, three are fine.
  it.each([
    ['nothing needed', false, 0, 0, true],
    ['one needed', true, 0, 1, true],
    ['one needed, two chosen', true, 0, 2, false],
    ['two needed', true, 2, 1, false],
    ['two needed, three chosen', true, 2, 3, true],
  ])('complete group: %s', (_case, mandatorySelection, minRequired, count, isComplete) => {
    const sides = chosenGroup(Array(count).fill(1), { mandatorySelection, minRequired });
    expect(isGroupComplete(sides, sides.options)).toBe(isComplete);
  });

  it('asks for the groups of an option once it is chosen', () => {
    const sauces = group([option('Aioli')], { minRequired: 1, description: 'Pick a sauce' });
    const fries = option('Fries', { optionGroups: [sauces] });
    const sides = group([fries]);
    const burger = { optionGroups: [sides] } as Product;

    expect(customizationCompletion(burger, [])).toEqual({ complete: true, incompleteSections: [] });
    // The sauces are asked for only because the fries are in the list, and the group is named by
    // its description.
    expect(customizationCompletion(burger, [fries])).toEqual({
      complete: false,
      incompleteSections: ['Pick a sauce'],
    });
    expect(customizationCompletion(burger, [fries, ...sauces.options]).complete).toBe(true);

    const meal = option('Meal', { optionGroups: [sides] });
    // The sauces lie two levels below the meal and still count. They don't belong to the salad,
    // which stays valid.
    expect(isOptionValid(meal, [sauces])).toBe(false);
    expect(isOptionValid(option('Salad'), [sauces])).toBe(true);
    sauces.options[0].isSelected = true;
    expect(isOptionValid(meal, [sauces])).toBe(true);
  });

  it('lists the names of options, and of all that lies in groups', () => {
    const fries = option('Fries', { optionGroups: [group([option('Aioli'), option('Ketchup')])] });
    // Each option is followed directly by what lies below it, before the next one in its group.
    expect(optionNames([option('Cheese'), group([fries, option('Salad')])])).toBe(
      'Cheese, Fries, Aioli, Ketchup, Salad',
    );
  });
});
