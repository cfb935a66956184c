/*
 * Checks how a line of a kept basket is matched to a menu whose ids and prices may have changed.
 * Each table row writes its dishes or choices as a short text, which the test splits into records
 * with just a few fields, hence the casts. `findDish` is tried alone, `presentLine` with one
 * chosen option, and `presentOptions` with an option chosen twice.
 */
import { Category, Menu } from '@app/records/menu';
import { OrderItem, OrderItemOption } from '@app/records/order-item';
import { Option, Product } from '@app/records/product';
import { findDish, presentLine, presentOptions } from './present-line';

const lemonade = { productID: '1', name: 'Lemonade', baseCents: 300 } as OrderItem;

// The lemonade was kept as id 1 for 300 cents. For "7 Lemonade 400, 8 Lemonade 300" neither id
// fits and the name fits both, so the price decides for 8.
it.each([
  ['by its id, though it costs more', '1 Lemonade 350, 2 Lemonade 300', '1'],
  ['by its name if the id is gone', '7 Lemonade 350, 8 Tea 300', '7'],
  ['by its name if another dish has the id now', '1 Tea 300, 7 Lemonade 300', '7'],
  ['by its price if two share the name', '7 Lemonade 400, 8 Lemonade 300', '8'],
  ['only if it is certain which one it is', '7 Lemonade 300, 8 Lemonade 300', undefined],
  ['also if it is listed twice', '7 Lemonade 300, 7 Lemonade 300', '7'],
])('finds a dish %s', (_how, dishes, id) => {
  // Spaces separate the fields, so a name has to be a single word here.
  const products = dishes.split(', ').map((dish) => {
    const [productID, name, cents] = dish.split(' ');
    return { productID, name, priceCents: Number(cents) } as Product;
  });
  const menu = { categories: [{ products } as Category] } as Menu;
  expect(findDish(lemonade, menu)?.productID).toBe(id);
});

// Ranch was chosen free in the group "dips". While that group still has options, the search stays
// in it; in "sauces 8 Ranch 0" it has none, so all options are searched.
it.each([
  ['keeps a choice at its new price', 'dips 1 Ranch 50', ['1', 50]],
  ['finds it by name and price', 'dips 7 Ranch 250, dips 8 Ranch 0', ['8', 0]],
  ['never takes a dearer one for it', 'dips 7 Ranch 250', null],
  ['never takes that of another group for it', 'dips 7 Aioli 0, sides 8 Ranch 0', null],
  ['finds it in a new group', 'sauces 8 Ranch 0', ['8', 0]],
])('%s', (_case, choices, found) => {
  const options = choices.split(', ').map((choice) => {
    const [parentOptionGroupID, optionID, name, cents] = choice.split(' ');
    return { parentOptionGroupID, optionID, name, addedCents: Number(cents), optionGroups: [] as unknown };
  }) as Option[];
  const ranch = { optionGroupID: 'dips', optionID: '1', name: 'Ranch', addedCents: 0, quantity: 2 };
  const dish = { productID: '7', optionGroups: [{ options }] } as Product;
  const line = presentLine({ ...lemonade, options: [ranch] }, dish);
  // A null line passes through `&&`, so rows that expect null compare with it directly.
  expect(line && [line.options[0].optionID, line.options[0].addedCents]).toEqual(found);
});

it('finds the same side in both of its groups', () => {
  const inGroups = (optionID: string, ...groups: string[]) =>
    groups.map((id) => ({
      optionID,
      optionGroupID: id,
      parentOptionGroupID: id,
      name: 'Fries',
      addedCents: 0,
    }));
  // Neither the id nor the groups exist on the dish any more, so name and price decide. Both
  // offered fries have id 7 and count as one record, so the first is taken. It then leaves the
  // list, which makes the second choice find group "two".
  const options = inGroups('1', 'first', 'second') as unknown as OrderItemOption[];
  const dish = { optionGroups: [{ options: inGroups('7', 'one', 'two') as unknown }] } as Product;
  const found = presentOptions({ ...lemonade, options }, dish);
  expect(found.map(({ optionGroupID }) => optionGroupID)).toEqual(['one', 'two']);
});
