/*
 * Plays a guest's clicks on small products and compares what is then marked, sent, charged and
 * complete. The open helper sets the start marks on the option objects themselves, and its methods
 * read the visible groups anew at each call, so a result follows the latest click. An option can
 * be clicked only while it is visible, so a test clicks the parent before what lies below it.
 * Because the marks stay on the objects, tests that open the same product repeatedly mostly build
 * it with a function. Later tests call the rules for proposals and presets directly on groups.
 */
import { OrderItemOption } from '@app/records/order-item';
import { Option, OptionGroup } from '@app/records/product';
import { findConfiguredOptions, getSelectedOptions } from './chosen-options';
import { optionGroupIsValid } from './completion';
import { countOf } from './limits';
import { clickOption, countOption, isHalfAndHalfChild, removeOption } from './option-click';
import { priceOf, priceWithChoices } from './price';
import { shownGroups } from './shown-groups';

import { takeProposals, usualOptions } from './proposals';
import { keepChoices, recursivelySetSelectedOptions } from './start-marks';

/**
 * Each option adds 100 cents unless told otherwise, so prices in the tests show how many options
 * were charged. The changes are spread last and win over these defaults.
 */
const option = (optionID: string, more: Partial<Option> = {}): Option => ({
  ...{ optionID, brandOptionID: `brand-${optionID}`, name: optionID, addedCents: 100 },
  ...{ isDefault: false, isSelected: false, hasChildren: !!more.optionGroups, optionGroups: [] },
  ...more,
});

/**
 * A plain string stands for an option with that id. Groups share one id and name unless a test
 * sets others, so two groups with the same options act as copies of each other.
 */
const group = (options: (string | Option)[], more: Partial<OptionGroup> = {}): OptionGroup => ({
  ...{ optionGroupID: 'group', name: 'Group', description: null, mandatorySelection: false },
  ...{ minRequired: 0, maxAllowed: 0 },
  options: options.map((entry) => (typeof entry === 'string' ? option(entry) : entry)),
  ...more,
});

/** Opens a product whose options can be clicked by their ids. */
function open(optionGroups: OptionGroup[], line: Partial<OrderItemOption>[] = []) {
  const product = { priceCents: 1000, optionGroups };
  // Marks the options in place, before anything is read. Even an empty line matters here, because
  // ingredients that come with the product start out marked.
  recursivelySetSelectedOptions(product, line as OrderItemOption[]);
  // Has to be a function, since each click can show or hide groups below an option.
  const shown = () => shownGroups(optionGroups);
  // Finds the first visible card with this id. The result is undefined while the option is hidden,
  // in spite of the assertion at the end.
  const find = (id: string) =>
    shown()
      .flatMap(({ options }) => options)
      .find(({ optionID }) => optionID === id)!;
  return {
    shown,
    find,
    click(...ids: string[]) {
      for (const id of ids) {
        // The faked clock stands still by itself. Without this step all clicks would share one
        // time, and there would be no earliest choice to replace.
        vi.setSystemTime(Date.now() + 1);
        clickOption({ option: find(id) }, product);
      }
    },
    /** Counts an option on its last card. */
    count(id: string, quantity: number) {
      const copies = shown()
        .flatMap(({ options }) => options)
        .filter(({ optionID }) => optionID === id);
      // The last copy is counted on purpose: the chosen list keeps the first of equal options, so
      // it shows the new number only if the count has reached the other copies too.
      countOption({ option: copies.at(-1)!, quantity }, product);
    },
    remove: (id: string) => removeOption(find(id), product),
    // Lists the marks in the order of the screen, not of the clicks. An ingredient that stays on
    // is marked here but missing from the chosen list.
    marked: () =>
      shown()
        .flatMap(({ options }) => options)
        .filter(({ isSelected }) => isSelected)
        .map(({ optionID }) => optionID)
        .join(' '),
    // Shows what would be sent, so options that only group others are left out and a missing
    // quantity reads as 1.
    chosen: () =>
      getSelectedOptions(shown())
        .map(({ optionID, quantity = 1 }) => `${quantity} ${optionID}`)
        .join(', '),
    price: (chargesOptionsOnce?: boolean) =>
      priceOf(product, getSelectedOptions(shown()), chargesOptionsOnce),
    // Asks only the visible groups, so a required group below an option that isn't chosen doesn't
    // count.
    isComplete: () => shown().every(optionGroupIsValid),
  };
}

// Only the date is faked; real timers keep running.
beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'] }));

// With room for two, the clicks b, a, c drop b, which was clicked first although a stands before
// it. A total of 2 behaves differently: the third option still gets in, and only the fourth is
// refused.
it.each<[string, OptionGroup, string, string]>([
  ['one of a group takes the place of the other', group(['a', 'b'], { maxAllowed: 1 }), 'a b', 'b'],
  ['the earliest of too many goes', group(['a', 'b', 'c'], { maxAllowed: 2 }), 'b a c', 'a c'],
  ['a needed choice stays', group(['a', 'b'], { minRequired: 1, maxAllowed: 1 }), 'a a', 'a'],
  ['another one is taken back', group(['a', 'b']), 'a b a', 'b'],
  ['a full group takes one more', group(['a', 'b', 'c'], { maxTotalQuantity: 2 }), 'a b c', 'a b c'],
  ['but not two', group(['a', 'b', 'c', 'd'], { maxTotalQuantity: 2 }), 'a b c d', 'a b c'],
])('%s', (_case, choices, clicks, expected) => {
  const product = open([choices]);
  product.click(...clicks.split(' '));
  expect(product.marked()).toBe(expected);
});

it('shows, charges and sends what lies below an option only while that is chosen, and remembers it', () => {
  const cheese = group(['cheddar', 'brie'], { minRequired: 1, maxAllowed: 1 });
  const product = open([group([option('burger', { optionGroups: [cheese] })])]);
  expect([product.chosen(), product.price(), product.isComplete()]).toEqual(['', 1000, true]);

  // The required cheese group is visible from now on, so the product is incomplete until one is
  // picked.
  product.click('burger');
  expect(product.isComplete()).toBe(false);
  product.click('brie');
  // 1000 for the product plus 100 each for the burger and the brie.
  expect([product.chosen(), product.price()]).toEqual(['1 burger, 1 brie', 1200]);

  // Taking the burger back hides the brie but leaves its mark, which is why the next click on the
  // burger brings both back.
  product.click('burger');
  expect([product.chosen(), product.price(), product.isComplete()]).toEqual(['', 1000, true]);
  product.click('burger');
  expect(product.chosen()).toBe('1 burger, 1 brie');
});

it('sends an ingredient that was taken off, and nothing for one that stays on', () => {
  // An inverted option works the other way round: its mark means that the ingredient stays on, and
  // it is sent once the mark is gone.
  const onions = option('no-onions', { name: 'Onions', isInverted: true });
  const product = open([group([onions])]);
  expect([product.marked(), product.chosen()]).toEqual(['no-onions', '']);
  product.click('no-onions');
  expect([product.marked(), product.chosen()]).toEqual(['', '1 no-onions']);

  // A line that names an inverted option means that the ingredient was taken off, so it has to
  // open without the mark.
  expect(open([group([onions])], [{ optionID: 'no-onions' }]).chosen()).toBe('1 no-onions');
});

describe('a group with extras and with ingredients to take off', () => {
  const changes = (more: Partial<OptionGroup>) => {
    const comesWith = ['no-tomato', 'no-mustard', 'no-pickles'].map((id) => option(id, { isInverted: true }));
    return open([group([...comesWith, 'cheddar', 'egg', 'bacon', 'ham'], more)]);
  };
  // Exactly twelve units are needed, no matter how many options share them.
  const dozen = { mandatorySelection: true, minTotalQuantity: 12, maxTotalQuantity: 12 };

  // An ingredient that was taken off uses one of the allowed places, but it is an extra that gives
  // way, even if it came later. With three places, no-tomato, cheddar, egg and bacon leave
  // no-tomato, egg and bacon. Once such ingredients hold every place, a further click changes
  // nothing.
  it.each<[string, Partial<OptionGroup>, string, string]>([
    ['leaves on what the guest leaves on', { maxAllowed: 3 }, 'cheddar egg bacon', 'cheddar egg bacon'],
    ['replaces the earliest extra', { maxAllowed: 3 }, 'cheddar egg bacon ham', 'egg bacon ham'],
    ['counts what was taken off', { maxAllowed: 3 }, 'cheddar egg bacon no-tomato', 'no-tomato egg bacon'],
    ['keeps it off', { maxAllowed: 3 }, 'no-tomato cheddar egg bacon', 'no-tomato egg bacon'],
    ['puts it back', { maxAllowed: 2 }, 'no-tomato cheddar no-tomato egg', 'cheddar egg'],
    ['has no room beside', { maxAllowed: 2 }, 'no-tomato no-mustard egg', 'no-tomato no-mustard'],
    ['takes no more off', { maxAllowed: 2 }, 'no-tomato no-mustard no-pickles', 'no-tomato no-mustard'],
    ['has no limit', {}, 'no-tomato no-mustard egg ham', 'no-tomato no-mustard egg ham'],
  ])('%s', (_case, more, clicks, expected) => {
    const product = changes(more);
    product.click(...clicks.split(' '));
    // Turns "cheddar egg" into "1 cheddar, 1 egg"; the slice cuts off the leading comma and space.
    expect(product.chosen()).toBe(expected.replace(/(\S+) ?/g, ', 1 $1').slice(2));
  });

  it('follows the same rules without a click on the group', () => {
    const product = changes({ maxAllowed: 2 });
    product.click('cheddar', 'egg');
    // The first two removals push out cheddar and egg in turn. The third finds no extra left to
    // replace, so the pickles stay on.
    for (const id of ['no-tomato', 'no-mustard', 'no-pickles']) product.remove(id);
    expect(product.chosen()).toBe('1 no-tomato, 1 no-mustard');
  });

  it('adds up to its total', () => {
    const product = changes(dozen);
    product.click('egg', 'ham', 'no-tomato');
    // The missing tomato counts as one of the twelve, which leaves 11 for two extras: 6 and 5.
    // Putting it back frees that unit, and they get 6 each.
    expect(product.chosen()).toBe('1 no-tomato, 6 egg, 5 ham');
    product.click('no-tomato');
    expect(product.chosen()).toBe('6 egg, 6 ham');
  });
});

it('costs what the basket will charge', () => {
  const noCheese = option('no-cheese', { isInverted: true, addedCents: -50 });
  const product = open([group(['shot']), group([noCheese])]);
  // The reduction of 50 cents doesn't apply yet, because the cheese is still on.
  expect(product.price()).toBe(1000);
  product.click('shot', 'no-cheese');
  product.count('shot', 3);
  // Three shots cost 300 and the missing cheese takes off 50, which makes 1250. If options are
  // charged once whatever their quantity, the shots cost 100 and the sum is 1050.
  expect([product.price(), product.price(true)]).toEqual([1250, 1050]);
  // The price of one option by itself, without the product's 1000 or the cheese from the other
  // group.
  const priceOfShots = (once: boolean) => priceWithChoices(product.find('shot'), product.shown()[0], once);
  expect([priceOfShots(false), priceOfShots(true)]).toEqual([300, 100]);
});

it('opens a line with its own choices, their numbers and whatever holds them', () => {
  const sauces = group(['mild', 'hot']);
  // The line names only the sauce. The wings have to be marked as well, with the same quantity, or
  // the sauce would be hidden and not sent.
  const product = open(
    [group([option('wings', { optionGroups: [sauces] }), 'fries'])],
    [{ optionID: 'hot', quantity: 3 }],
  );
  expect(product.chosen()).toBe('3 wings, 3 hot');
});

it('opens a line without the options that only share what lies below a chosen one', () => {
  // Both sauces hold options with the same ids, so "hot" alone can't tell which of them was
  // ordered. The line also names chile, and buffalo must stay unmarked.
  const heat = () => group(['mild', 'hot']);
  const sauces = ['buffalo', 'chile'].map((name) => option(name, { optionGroups: [heat()] }));
  const product = open([group(sauces)], [{ optionID: 'chile' }, { optionID: 'hot' }]);
  expect(product.chosen()).toBe('1 chile, 1 hot');
});

it('opens a line without an option whose cheese fits elsewhere, too', () => {
  const patty = option('patty', { optionGroups: [group(['cheddar', 'blue'])] });
  // Opening a product marks its options in place, so each opening needs its own copy of the patty.
  const burger = () => [group(['cheddar', structuredClone(patty)])];
  // Cheddar lies both beside the patty and below it, so it is no proof that a patty was ordered.
  // Blue cheese exists only below the patty and therefore brings it in.
  expect(open(burger(), [{ optionID: 'cheddar' }]).chosen()).toBe('1 cheddar');
  expect(open(burger(), [{ optionID: 'blue' }]).chosen()).toBe('1 patty, 1 blue');
  const both = [
    { optionID: 'cheddar', quantity: 2 },
    { optionID: 'patty', quantity: 1 },
  ];
  // When the line names the patty itself, it keeps its own quantity of 1 and doesn't take the 2 of
  // the cheddar.
  expect(open(burger(), both).chosen()).toBe('2 cheddar, 1 patty');
});

it('opens a line with an option that goes by another id there', () => {
  // The other id belongs to a trigger of the option. It leads to the option only if the names
  // agree and, where both sides name a group, the groups do too; the two cases below break one
  // condition each.
  const twin = option('bacon', { selectionTriggers: [option('bacon-2', { name: 'bacon' })] });
  expect(open([group([twin])], [{ optionID: 'bacon-2' }]).marked()).toBe('bacon');
  expect(open([group([{ ...twin, name: 'ham' }])], [{ optionID: 'bacon-2' }]).marked()).toBe('');
  const elsewhere = { ...twin, parentOptionGroupID: 'toppings' };
  expect(open([group([elsewhere])], [{ optionID: 'bacon-2', optionGroupID: 'sides' }]).marked()).toBe('');
});

describe('after the restaurant has changed a product', () => {
  // Clicks on the old groups first, so that there are choices to carry over, then opens the new
  // groups with their start marks and brings the choices across.
  const keep = (now: OptionGroup[], clicks: string, before: OptionGroup[]) => {
    open(before).click(...clicks.split(' '));
    const product = open(now);
    keepChoices(now, before);
    return product;
  };
  // These share a name and are free by default, so only the id and the price can tell them apart.
  const ranch = (id: string, addedCents = 0) => option(id, { name: 'Ranch', addedCents });

  // The same id is enough even if the price went up by 50. With a new id, the name and the price
  // must both fit: a free Ranch becomes the free x, not y for 250. If only the dearer one is left,
  // the choice is lost rather than replaced, and among equal ones the first is taken.
  it.each<[string, Option[], Option[], string]>([
    ['costs more now', [ranch('a')], [ranch('a', 50)], 'a'],
    ['has a new id', [ranch('a'), option('b')], [option('b'), ranch('x')], 'x'],
    ['is sold out, unlike the dearer one', [ranch('a'), ranch('b', 250)], [ranch('b', 250)], ''],
    ['is sold out, and all ids are new', [ranch('a'), ranch('b', 250)], [ranch('y', 250)], ''],
    ['shares its name with a dearer one', [ranch('a'), ranch('b', 250)], [ranch('y', 250), ranch('x')], 'x'],
    ['has a twin', [ranch('a'), ranch('b')], [ranch('x'), ranch('y')], 'x'],
  ])('keeps a choice that %s only for the same thing', (_case, before, now, expected) => {
    const renewed = { optionGroupID: 'new' };
    expect(keep([group(now)], 'a', [group(before)]).marked()).toBe(expected);
    // The group may get a new id too, and the result must stay the same.
    expect(keep([group(now, renewed)], 'a', [group(before)]).marked()).toBe(expected);
  });

  it('keeps what lies below an option only if that is chosen', () => {
    const combo = () => [group([option('combo', { optionGroups: [group(['fries'])] })])];
    expect(keep(combo(), 'combo fries', combo()).marked()).toBe('combo fries');
    // The last click takes the combo back before the change, so the hidden fries aren't carried
    // over. Choosing the combo again therefore marks nothing below it, unlike a second click
    // within one unchanged product.
    const product = keep(combo(), 'combo fries combo', combo());
    product.click('combo');
    expect(product.marked()).toBe('combo');
  });
});

describe('toppings for one half', () => {
  const left = option('placement-left');
  // Holds the places of one topping, of which one can be chosen. Only the left one brings an
  // additional option, which is sent along with it.
  const positions = () =>
    group([option('ham-left', { additionalOptions: [left] }), 'ham-whole', 'ham-right'], {
      displayType: 'half-and-half',
      maxAllowed: 1,
    });
  // The "-combined" in the id makes this an option that is shown but not sent.
  const toppings = () => group([option('ham-combined', { optionGroups: [positions()] })]);

  it('are sent as the half, as often as the topping was counted', () => {
    const product = open([toppings()]);
    product.click('ham-combined', 'ham-left');
    product.count('ham-combined', 2);
    // The 2 counted on the topping moves to the chosen half, because the topping itself is
    // dropped. The additional option keeps its own quantity of 1.
    expect(product.chosen()).toBe('2 ham-left, 1 placement-left');
  });

  it('go with their half, but stay when the guest changes it', () => {
    const product = open([toppings()]);
    // Changing from whole to left swaps the half and keeps the topping. Clicking the chosen half
    // again removes both, so no topping is left without a place.
    product.click('ham-combined', 'ham-whole', 'ham-left');
    expect(product.marked()).toBe('ham-combined ham-left');
    product.click('ham-left');
    expect(product.marked()).toBe('');
  });

  it('come back with the line', () => {
    // The line can't name the topping, which isn't sent, so it has to be found through its half.
    const product = open(
      [toppings()],
      [{ optionID: 'ham-left', quantity: 2 }, { optionID: 'placement-left' }],
    );
    expect(product.chosen()).toBe('2 ham-left, 1 placement-left');
  });

  it('come back without the other halves, which ask for the same amount', () => {
    // Each half has its own copy of this group with the same ids, so "extra" in the line fits all
    // three. Only the half that the line names may be opened.
    const amount = () => group(['light', 'extra'], { minRequired: 1, maxAllowed: 1 });
    const halves = ['ham-left', 'ham-whole', 'ham-right'].map((id) =>
      option(id, { optionGroups: [amount()] }),
    );
    const ham = option('ham-combined', {
      optionGroups: [group(halves, { displayType: 'half-and-half', maxAllowed: 1 })],
    });
    const product = open([group([ham])], [{ optionID: 'ham-right' }, { optionID: 'extra' }]);
    expect(product.marked()).toBe('ham-combined ham-right extra');
    product.click('light', 'ham-left');
    // The amount was picked below the right half and still holds after the move to the left one.
    expect(product.marked()).toBe('ham-combined ham-left light');
  });
});

it('marks and counts every copy of an option', () => {
  const product = open([group(['salsa']), group(['salsa', 'lime'])]);
  product.click('salsa');
  // One click marks both cards, but the option is sent once. The count of 2 below likewise costs
  // 200 and not 400.
  expect([product.marked(), product.chosen()]).toEqual(['salsa salsa', '1 salsa']);
  product.count('salsa', 2);
  expect([product.chosen(), product.price()]).toEqual(['2 salsa', 1200]);
  product.remove('salsa');
  expect(product.marked()).toBe('');

  const heats = ['buffalo', 'chile'].map((name) =>
    option(name, { optionGroups: [group(['mild', 'hot'], { maxAllowed: 1 })] }),
  );
  const wings = open([group(heats)]);
  wings.click('buffalo', 'chile', 'mild', 'hot');
  // The outer options come first, then one "hot" for each sauce: it has replaced "mild" in both
  // copies of the group.
  expect(wings.marked()).toBe('buffalo chile hot hot');
});

it('replaces a choice in every copy of its group, and prefers it to the default there', () => {
  const sides = () =>
    group([option('fries', { isDefault: true }), 'slaw'], { minRequired: 1, maxAllowed: 1 });
  const combos = ['small', 'large'].map((size) => option(size, { optionGroups: [sides()] }));
  const product = open([group(combos, { maxAllowed: 1 })]);
  // Slaw is picked below the small combo while the large one is still closed. It must be marked
  // there too, and the default fries must not come back or be proposed.
  product.click('small', 'fries', 'slaw', 'large');
  expect(product.marked()).toBe('large slaw');
  expect(takeProposals(product.shown())).toEqual([]);
});

it('replaces the earliest choice where exactly so many are asked for, whatever their amounts', () => {
  const sauces = group(['a', 'b', 'c'], { minRequired: 2, maxAllowed: 2, maxTotalQuantity: 4 });
  const product = open([sauces]);
  const isShutOut = () => countOf(product.find('c'), sauces, []).isShutOut;
  product.click('a');
  // One sauce now uses up all 4 units, yet a second is still required. The others must stay open
  // to the guest, and the third sauce replaces the earliest one, a, in spite of its large amount.
  product.count('a', 4);
  expect(isShutOut()).toBe(false);
  product.click('b');
  expect(isShutOut()).toBe(false);
  product.click('c');
  expect(product.chosen()).toBe('1 b, 1 c');
});

it('shares out the total of a group among the choices', () => {
  const dozen = { mandatorySelection: true, minTotalQuantity: 12, maxTotalQuantity: 12 };
  const product = open([group(['beef', 'pork', 'fish'], dozen)]);
  product.click('beef');
  expect(product.chosen()).toBe('12 beef');
  product.click('fish', 'pork');
  expect(product.chosen()).toBe('4 beef, 4 pork, 4 fish');

  const five = open([group(['a', 'b', 'c', 'd', 'e', 'f'], { ...dozen, maxAllowed: 5 })]);
  five.click('a', 'b', 'c', 'd', 'e');
  // Twelve units among five options give 2 each with 2 left over, which go to the first two. When
  // f replaces a, the units are shared out anew and b and c get the extra ones.
  expect(five.chosen()).toBe('3 a, 3 b, 2 c, 2 d, 2 e');
  five.click('f');
  expect(five.chosen()).toBe('3 b, 3 c, 2 d, 2 e, 2 f');

  const limited = open([group(['beef', 'pork'], { ...dozen, maxChoiceQuantity: 5 })]);
  limited.click('pork');
  // One option may have 5 units at most, so the other 7 stay open until more is chosen.
  expect(limited.chosen()).toBe('5 pork');

  // Each choice needs at least one unit, so a total of 2 has room for two choices even without a
  // limit on their number. The third click drops the fries.
  const pair = open([
    group(['fries', 'slaw', 'rings'], { ...dozen, minTotalQuantity: 2, maxTotalQuantity: 2 }),
  ]);
  pair.click('fries', 'slaw', 'rings');
  expect(pair.chosen()).toBe('1 slaw, 1 rings');
});

it('proposes the usual options once', () => {
  // Both groups hold the same defaults, which must be proposed only once. The hidden group
  // requires nothing, so its default is left out.
  const extras = () => group([option('cheese', { isDefault: true }), option('ham', { isDefault: true })]);
  const groups = [extras(), extras(), group([option('hidden', { isDefault: true })], { hideOnEdit: true })];
  const proposals = () => takeProposals(groups).map(({ option }) => option.optionID);
  expect([proposals(), proposals()]).toEqual([['cheese', 'ham'], []]);
});

// The expected text is the index of the proposed button, or empty for none. Among three equal
// buttons it is the middle one. Of two, it is the second, and if that costs something it is
// proposed only where a choice is required, without falling back to the free first one.
it.each<[string, Partial<OptionGroup>, Partial<Option>[], string]>([
  ['the usual one', { hideOnEdit: true }, [{}, {}, {}], '1'],
  ['the restaurant’s default', { hideOnEdit: true }, [{}, {}, { isDefault: true }], '2'],
  ['none that costs something', {}, [{}, { addedCents: 300 }], ''],
  ['one that costs something, if one is needed', { minRequired: 1 }, [{}, { addedCents: 300 }], '1'],
  ['the whole', { displayType: 'half-and-half' }, [{}, { addedCents: 300 }, {}], '1'],
  ['none beside a choice', {}, [{ isSelected: true }, {}], ''],
])('proposes of the buttons below a new choice: %s', (_case, more, buttons, expected) => {
  // The price is set to zero here because the helper's usual 100 cents would make each button one
  // that costs something.
  const options = buttons.map((each, index) => option(`${index}`, { addedCents: 0, ...each }));
  const row = group(options, { displayType: 'button-group', maxAllowed: 1, ...more });
  const cheese = option('cheese', { isSelected: true, optionGroups: [row] });
  const shown = shownGroups([group([cheese])]);
  // The second argument names the new choice whose buttons may be proposed. Without it, the call
  // below returns nothing for the same groups.
  const ids = takeProposals(shown, [cheese]).map((proposal) => proposal.option.optionID);
  expect(ids.join()).toBe(expected);
  expect(takeProposals(shown)).toEqual([]);
});

it('takes the default of a group that guests don’t see, if something must be chosen there', () => {
  const proposals = (isGrillChosen: boolean) => {
    // Fire is taken only while nothing is chosen. With grill marked, the required choice is
    // already made and the default must not replace it.
    const options = [option('fire', { isDefault: true }), option('grill', { isSelected: isGrillChosen })];
    const station = group(options, { hideOnEdit: true, minRequired: 1, maxAllowed: 1 });
    return takeProposals([station]).map(({ option }) => option.optionID);
  };
  expect([proposals(false), proposals(true)]).toEqual([['fire'], []]);
});

it.each([
  ['all that the restaurant proposes', {}, ['sauce', 'cream']],
  ['none of it if that needs a choice', { minRequired: 1 }, []],
  ['none of it if amounts are missing', { minTotalQuantity: 2 }, []],
])('orders at one press %s', (_case, more, expected) => {
  // If the group below the sauce still needs something, the whole order at one press is off, cream
  // included.
  const sauce = option('sauce', { isDefault: true, optionGroups: [group(['mild', 'hot'], more)] });
  const product = { optionGroups: [group([sauce, 'honey']), group([option('cream', { isDefault: true })])] };
  const names = () => usualOptions(product).map(({ name }) => name);
  // Asks twice because the answer must not be used up, unlike that of takeProposals.
  expect([names(), names()]).toEqual([expected, expected]);
});

it('knows the options of a button row at any depth', () => {
  const row = group([option('large', { optionGroups: [group(['ice'])] })], { displayType: 'button-group' });
  const groups = [group([option('soda', { optionGroups: [row] })])];
  // The row counts although it is a button group two levels down, not one for halves. The soda
  // that opens it lies in an ordinary group and doesn't count.
  expect(isHalfAndHalfChild(row.options[0], groups)).toBe(true);
  expect(isHalfAndHalfChild(groups[0].options[0], groups)).toBe(false);
});

it('finds the options of a ready-made choice', () => {
  const product = { optionGroups: [group([option('a', { optionGroups: [group(['b'])] }), 'c'])] };
  const ids = (...names: string[]) =>
    findConfiguredOptions(
      product,
      names.map((name) => `brand-${name}`),
    ).options.map(({ optionID }) => optionID);
  // The result follows the order of the ids asked for, not of the groups. It finds b without
  // adding its parent, and an unknown id is skipped.
  expect(ids('c', 'b', 'x')).toEqual(['c', 'b']);
});

it.each([
  ['ham-left', ['ham-left', 'left']],
  ['ham-whole', ['ham-whole', 'whole']],
  ['ham', ['ham-whole', 'whole']],
])('finds the place of a ready-made topping (%s)', (id, expected) => {
  // In the last case all three places share one id, which then stands for the second of them, the
  // whole. The place's additional option follows it in the result.
  const halves = ['left', 'whole', 'right'].map((place) =>
    option(`ham-${place}`, {
      brandOptionID: id === 'ham' ? 'ham' : `ham-${place}`,
      additionalOptions: [option(place)],
    }),
  );
  const places = group(halves, { displayType: 'half-and-half' });
  // The topping has the same brand-wide id as its whole, so the search finds both. The "-combined"
  // in its id keeps it out of the result.
  const ham = option('ham-whole-combined', {
    brandOptionID: halves[1].brandOptionID,
    optionGroups: [places],
  });
  const { options } = findConfiguredOptions({ optionGroups: [group([ham])] }, [id]);
  expect(options.map(({ optionID }) => optionID)).toEqual(expected);
});
