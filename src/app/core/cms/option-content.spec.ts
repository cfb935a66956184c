/*
 * Passes option groups through getOptionGroupWithImages and checks the names, ids and display
 * types that guests get to see. The first tests cover pizza toppings sold by halves, in both forms
 * that vendors use. The others cover the brand's ingredients, with their pictures and inverted
 * names, and the brand's settings for how a group is displayed.
 */
import { ContentIngredient } from '@app/records/cms/content-ingredient';
import { ContentModifierGroup } from '@app/records/cms/content-modifier-group';
import { Option, OptionGroup } from '@app/records/product';
import { toOrderItemModifier } from '@app/core/utility/order-item';
import { getOptionGroupWithImages } from './option-content';

const places = ['Left', 'Whole', 'Right'];
/**
 * halves('Ham') gives “Ham - Left”, “Ham - Whole” and “Ham - Right”.
 */
const halves = (...toppings: string[]) =>
  toppings.flatMap((topping) => places.map((place) => `${topping} - ${place}`));

/**
 * The id equals the name, so expected ids can be read off the names.
 */
const option = (name: string, rest: Partial<Option> = {}) =>
  ({ optionID: name, name, optionGroups: [], ...rest }) as unknown as Option;

const group = (options: (string | Option)[], optionGroupID = 'toppings') =>
  ({
    optionGroupID,
    brandOptionGroupID: '7',
    name: 'Toppings',
    options: options.map((each) => (typeof each === 'string' ? option(each) : each)),
  }) as OptionGroup;

/**
 * One place in the nested form: the metadata marks the place, and the toppings are in the option's
 * only group.
 */
const placeWith = (place: string, ...toppings: string[]) =>
  option(place, {
    metadata: [{ key: 'half-and-half', value: place.toLowerCase() }],
    optionGroups: [group(toppings, place)],
  });

describe('half-and-half toppings', () => {
  /** The choices of a group with their nested choices. */
  const outline = ({ options }: OptionGroup): unknown[] =>
    options.map(({ name, optionGroups }) => [name, ...optionGroups.flatMap(outline)].flat());

  // The places come out as left, whole, right, whatever order the vendor lists them in. “Bright
  // Peppers” contains “right”, which must not be taken for a place. Olives are dropped because the
  // right side lacks them, and so are nameless toppings. In the last two rows no topping can be
  // combined, so the options stay as they were.
  it.each<[string, (string | Option)[], string[][]]>([
    [
      'one list of all toppings and places',
      ['Ham - Whole', 'Ham - Left', 'Ham - Right', ...halves('Bright Peppers')],
      [
        ['Ham', ...halves('Ham')],
        ['Bright Peppers', ...halves('Bright Peppers')],
      ],
    ],
    [
      'a list of toppings for each place, one short of olives, each with one that has no name yet',
      [
        placeWith('Right', 'Ham', ''),
        placeWith('Whole', 'Olives', 'Ham', ''),
        placeWith('Left', 'Ham', 'Olives', ''),
      ],
      [['Ham', 'Left: Ham', 'Whole: Ham', 'Right: Ham']],
    ],
    ['a topping that can’t be had whole', ['Ham - Left', 'Ham - Right'], [['Ham - Left'], ['Ham - Right']]],
    ['places without toppings', places.map((place) => placeWith(place)), places.map((place) => [place])],
  ])('%s', (_case, options, expected) => {
    expect(outline(getOptionGroupWithImages(group(options), [], []))).toEqual(expected);
  });

  it('ask for the place, whatever the brand says about the toppings’ own group', () => {
    // The position group takes over this parent id as its brandOptionGroupID, so the brand's
    // content for group 7 matches it too. Its button-group must not replace the choice of place.
    const toppings = halves('Ham').map((name) => option(name, { parentOptionGroupID: '7' }));
    const content = { chain_group_id: '7', group_type: 'button-group' } as ContentModifierGroup;
    const [ham] = getOptionGroupWithImages(group(toppings), [], [content]).options;
    expect(ham.optionGroups[0]).toMatchObject({ displayType: 'half-and-half', hideOnEdit: true });
  });

  it('are sold by the ids of their places', () => {
    const left = placeWith('Left', 'Ham');
    const { options, displayType } = getOptionGroupWithImages(
      group([left, placeWith('Whole', 'Ham'), placeWith('Right', 'Ham')]),
      [],
      [],
    );

    expect(displayType).toBe('images');
    expect(options[0].optionID).toBe('Ham-combined');
    expect(options[0].optionGroups[0]).toMatchObject({
      optionGroupID: 'Ham-positions',
      displayType: 'half-and-half',
    });
    // The first choice is “Left: Ham”. The vendor's option for the left side goes along with it,
    // since the topping alone doesn't tell the place.
    expect(options[0].optionGroups[0].options[0].additionalOptions).toEqual([left]);
  });
});

it('shows options as the brand’s ingredients, on every level', () => {
  const image = { data: { full_url: 'full', thumbnails: [{ width: 400, url: 'small' }] } };
  // The ingredient is written in lower case and the option isn't, so the match must ignore case.
  const ingredients = [
    { name: 'no jalapeno', invert_choice: true, image: null },
    { name: 'Egg', invert_choice: false, image },
  ] as ContentIngredient[];

  const burger = group([option('No Jalapeno', { optionGroups: [group(['Egg', 'Ham'])] })]);
  const [jalapeno] = getOptionGroupWithImages(burger, ingredients, []).options;

  expect(jalapeno).toMatchObject({ name: 'Jalapeno', isInverted: true });
  // The guest sees “Jalapeno” as inverted, but the order has to carry the vendor's name again.
  expect(toOrderItemModifier(jalapeno).name).toBe('No Jalapeno');
  expect(jalapeno.optionGroups[0].options).toMatchObject([
    { isInverted: false, standardImageURL: 'full', thumbnailImageURL: 'small' },
    { isInverted: false },
  ]);
  // The group passed in must stay unchanged; the new names are only in the copy.
  expect(burger.options[0].name).toBe('No Jalapeno');
});

// The numbers are minRequired and maxAllowed. “No Bun” keeps its name where it competes with
// Brioche, at 0 to 1, or where a choice is required, at 1 to 2. It turns into an inverted “Bun”
// where it can be chosen independently, at 0 to 2, or stands alone.
it.each([
  ['one of several can be chosen', ['No Bun', 'Brioche'], 0, 1, 'No Bun'],
  ['one of them has to be chosen', ['No Bun', 'Brioche'], 1, 2, 'No Bun'],
  ['any can be chosen', ['No Bun', 'Brioche'], 0, 2, 'Bun'],
  ['there is no other', ['No Bun'], 0, 1, 'Bun'],
])('if %s, shows %s (%i to %i) as “%s”', (_case, names, minRequired, maxAllowed, name) => {
  const ingredients = [{ name: 'No Bun', invert_choice: true, image: null }] as ContentIngredient[];
  const buns = { ...group(names), minRequired, maxAllowed };
  const [shown] = getOptionGroupWithImages(buns, ingredients, []).options;
  expect(shown).toMatchObject({ name, isInverted: name === 'Bun' });
});

// A group type wins over the setting for pictures, and the table has settings of its own: the
// first row is a button-group, but simple at the table. With no content for the group, both types
// stay undefined.
it.each([
  [{ group_type: 'button-group', use_ingredient_images: true }, 'button-group', 'simple'],
  [{ use_ingredient_images: true, tableside_group_type: 'button-group' }, 'images', 'button-group'],
  [{ use_tableside_images: true }, 'simple', 'images'],
  [{ chain_group_id: '8' }, undefined, undefined],
])('%o is shown as %s, at the table as %s', (content, displayType, tablesideDisplayType) => {
  // The id matches the group's brandOptionGroupID, except in the last row, which overrides it with
  // 8.
  const modifierGroups = [{ chain_group_id: '7', ...content }] as ContentModifierGroup[];
  const shown = getOptionGroupWithImages(group(['Egg']), [], modifierGroups);
  expect([shown.displayType, shown.tablesideDisplayType]).toEqual([displayType, tablesideDisplayType]);
});
