import { Order } from '@app/integrations/records/order';
import { Option, OptionGroup, Product } from '@app/integrations/records/product';
import { checkForDuplicateProduct, toOrderItem } from './order-item';

const option = (optionID: string, rest: Partial<Option> = {}) =>
  ({ optionID, optionGroups: [], ...rest }) as unknown as Option;
const group = (...options: Option[]) => ({ options }) as unknown as OptionGroup;

const toppings = group(option('egg'), option('bacon', { isDefault: true }));
const hidden = group(option('never', { isDefault: true }));
const burger = {
  productID: 'burger',
  minQuantity: 6,
  optionGroups: [
    group(option('no onions', { isInverted: true, optionGroups: [hidden] })),
    group(option('beef', { isDefault: true, optionGroups: [toppings] }), option('beans')),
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

const inBasket = ['beans', 'beef', 'bacon', 'no onions'];

it.each([
  ['the same guest’s same burger', 'Ann', 'Ann', inBasket, true],
  ['options in another order', 'Ann', 'Ann', ['beef', 'beans', 'bacon', 'no onions'], false],
  ['another guest', 'Ann', 'Bob', inBasket, false],
  ['no guest’s names', null, null, inBasket, false],
])('compares a new line with the basket’s: %s', (_case, newGuest, guest, options, isDuplicate) => {
  const present = line(guest, ...options);
  const order = { items: [present] } as unknown as Order;
  expect(checkForDuplicateProduct(order, line(newGuest, 'beans'), burger)).toBe(isDuplicate ? present : null);
});
