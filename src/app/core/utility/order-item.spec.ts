/*
 * Builds basket lines from a burger and chosen options, then checks which existing line counts as
 * the same. `toOrderItem` makes both the new line and those in the basket, so the comparison sees
 * them in the same form. A match needs the same options with their counts, the same instructions
 * and the same named guest.
 */
import { Order } from '@app/records/order';
import { Option, OptionGroup, Product } from '@app/records/product';
import { checkForDuplicateProduct, toOrderItem } from './order-item';

/**
 * Without a quantity of its own, an option is counted once in the line.
 */
const option = (optionID: string, rest: Partial<Option> = {}) =>
  ({ optionID, optionGroups: [], ...rest }) as unknown as Option;
const group = (minRequired: number, ...options: Option[]) => ({ minRequired, options }) as OptionGroup;

const cooking = group(1, option('medium', { isDefault: true }), option('rare'));
/**
 * The least quantity of 6 raises every smaller number, so lines ordered with 1 hold 6. Beef is a
 * default that brings a further group with a default of its own, while bacon is a default in a
 * group that requires nothing.
 */
const burger = {
  productID: 'burger',
  minQuantity: 6,
  optionGroups: [
    group(1, option('beans'), option('beef', { isDefault: true, optionGroups: [cooking] })),
    group(0, option('bacon', { isDefault: true }), option('no onions', { isInverted: true })),
  ],
} as Product;

function line(guestName: string | null, ...optionIDs: string[]) {
  const options = optionIDs.map((id) => option(id));
  return toOrderItem(burger, options, 1, null, guestName);
}

it('orders at least the product’s least quantity', () => {
  expect(toOrderItem(burger, [], 1).quantity).toBe(6);
  expect(toOrderItem(burger, [], 7).quantity).toBe(7);
});

it('orders each option as often as it was counted', () => {
  const { options } = toOrderItem(burger, [option('bacon', { quantity: 3 }), option('beans')], 1);
  expect(options.map(({ quantity }) => quantity)).toEqual([3, 1]);
});

// Options are compared as texts that begin with their count, so two bacon and one bacon differ.
// The match is the basket's own object, not a copy.
it('doesn’t merge burgers whose options have different counts', () => {
  const burgerWith = (quantity: number) =>
    toOrderItem(burger, [option('bacon', { quantity })], 1, null, 'Ann');
  const order = { items: [burgerWith(2)] } as Order;
  expect(checkForDuplicateProduct(order, burgerWith(1), burger)).toBeNull();
  expect(checkForDuplicateProduct(order, burgerWith(2), burger)).toBe(order.items[0]);
});

// Empty instructions equal missing ones, so the empty text finds the first line. The search has to
// pass over a line with the same options when only the instructions differ, and a new wish finds
// none.
it('keeps burgers with different instructions apart', () => {
  const burgerWith = (instructions: string | null) =>
    toOrderItem(burger, [option('beans')], 1, null, 'Ann', instructions);
  const items = [burgerWith(null), burgerWith('No salt')];
  const twinOf = (instructions: string) =>
    checkForDuplicateProduct({ items } as Order, burgerWith(instructions), burger);
  expect(['', 'No salt', 'Nut allergy'].map(twinOf)).toEqual([...items, null]);
});

// A new line without options stands for the burger's defaults, here beef and its medium cooking
// but not the bacon, whose group requires no choice. The lists must agree in length and order. A
// line without a guest's name never matches, even if all else does.
it.each([
  ['the same guest’s same burger', ['beans', 'bacon'], ['beans', 'bacon'], 'Ann', true],
  ['as it comes', [], ['beef', 'medium'], 'Ann', true],
  ['without the bacon', ['beans'], ['beans', 'bacon'], 'Ann', false],
  ['with onions', ['beans'], ['beans', 'no onions'], 'Ann', false],
  ['another guest’s', ['beans'], ['beans'], 'Bob', false],
  ['nobody’s', ['beans'], ['beans'], null, false],
])('compares Ann’s new burger with the basket’s: %s', (_case, chosen, options, guest, isDuplicate) => {
  const present = line(guest, ...options);
  const order = { items: [present] } as unknown as Order;
  const twin = checkForDuplicateProduct(order, line('Ann', ...chosen), burger);
  expect(twin).toBe(isDuplicate ? present : null);
});
