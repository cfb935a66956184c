import { ToastService } from '@app/core/messages/toast.service';
import { menuPageProviders } from '@app/pages/ordering/menu.providers';
import { MenuService } from '@app/pages/ordering/menu.service';
import { Product } from '@app/records/product';
import { answerNext } from '@testing/answer-next';
import { addProduct, cash, placeOrder, startOrder } from '@testing/orders';
import { pressAgain } from '@testing/press-again';
import { TestApp, startApp } from '@testing/start-app';
import { meanwhile } from '@testing/tell-backend';
import { toasts } from '@testing/toasts';
import { firstValueFrom } from 'rxjs';

/** Opens a product's sheet in the same way as its card. */
async function customize(name: string) {
  const app = await startApp({ providers: menuPageProviders });
  await startOrder(app);
  const menus = app.inject(MenuService);
  let product: Product;
  const open = async () => {
    const products = app.store.snapshot.menu.menu!.categories.flatMap((category) => category.products);
    const { productID } = products.find((product) => product.name === name)!;
    product = await firstValueFrom(menus.getProductWithoutCategory(productID));
    await new Promise((resolve) => {
      document.addEventListener('ionModalDidPresent', resolve, { once: true });
      menus.customizeProduct(product);
    });
  };
  await open();
  const frame = document.querySelector('ion-modal')!.shadowRoot!.querySelector('[role="dialog"]')!;
  expect(frame.getAttribute('aria-label')).toBe(name);

  const find = (text: string) =>
    vi.waitFor(() => {
      const buttons = document.querySelectorAll<HTMLButtonElement>('ion-modal :is(button, summary)');
      const named = [...buttons].find(({ textContent, ariaLabel }) =>
        [textContent?.trim(), ariaLabel].includes(text),
      );
      expect(named, text).toBeTruthy();
      return named!;
    });
  return {
    app,
    open,
    find,
    /** Adds the product as its card does. */
    addPlain: () => firstValueFrom(menus.addProductToCart(product)),
    async press(...names: string[]) {
      for (const each of names) pressAgain(await find(each));
    },
    async expectReady(isReady: boolean) {
      const button = await find('Add to Cart');
      await vi.waitFor(() => expect(button.disabled).toBe(!isReady));
    },
    /** The basket's line for the product. */
    line: () =>
      vi.waitFor(() => {
        const [item] = app.store.snapshot.order.order!.items;
        return item.options.map((option) => `${option.quantity} ${option.name}`).join(', ');
      }),
  };
}

it('adds the counts that the guest has set, once they add up', async () => {
  const { press, expectReady, line } = await customize('Family Chicken Dinner');
  await expectReady(false);
  await press('Hand-Cut Fries', 'Apple Slaw');
  await expectReady(true);
  await press('Apple Slaw');
  await expectReady(false);
  await press('One more');
  await expectReady(true);
  await press('Add to Cart');
  expect(await line()).toBe('1 Lemon and rosemary, 2 Hand-Cut Fries');
});

it('keeps the guest’s choices on the way through the levels, and drops what lies below a dropped option', async () => {
  const { find, press, expectReady, line } = await customize('Hot Honey Chicken Sandwich');
  await press('Lettuce Wrap', 'With A Side And A Drink', 'Onion Rings', 'Fountain Soda', 'Ginger Ale');
  await press('Save Choices');
  await find('Onion Rings');
  await press('Back - Hot Honey Chicken Sandwich');
  await expectReady(true);
  await press('Just The Sandwich');
  await press('Add to Cart');
  expect(await line()).toBe('1 Just the sandwich, 1 Lettuce wrap');
});

it('takes back what was chosen below one of several options when the guest cancels', async () => {
  const { press, expectReady, line } = await customize('Pepperoni & Hot Honey');
  await press('Olives With Rosemary', 'Small Green Salad', 'Caesar', 'Cancel');
  await expectReady(true);
  await press('Add to Cart');
  expect(await line()).toBe('1 For one, 10 inch, 1 Olives with rosemary');
});

it('takes a double tap on an option with choices of its own as one', async () => {
  const { press, expectReady } = await customize('Pepperoni & Hot Honey');
  await expectReady(true);
  await press('Small Green Salad', 'Small Green Salad', 'Back - Pepperoni & Hot Honey');
  await expectReady(false);
});

it('takes one variant of an ingredient, and none once that is unticked', async () => {
  const { press, line } = await customize('Tomato & Basil');
  await press('Mozzarella', 'Light', 'Regular', 'Garlic', 'Left Half', 'Garlic', 'Add to Cart');
  expect(await line()).toBe('1 For one, 10 inch, 1 Regular Mozzarella');
});

it('opens the amounts of the chosen half of a topping', async () => {
  const { press, expectReady, line } = await customize('Build Your Own Flatbread');
  await press('Roast Chicken');
  await expectReady(false);
  await press('Left half', 'Edit Roast chicken', 'Regular', 'Save Choices');
  await expectReady(true);
  await press('Add to Cart');
  expect(await line()).toBe('1 For one, 10 inch, 1 Roast chicken - Left, 1 Regular');
});

it('shows no choices of the kitchen, and takes off at a second press what nobody has to choose', async () => {
  const { find, press, line } = await customize('Pepperoni & Hot Honey');
  await press('Warm Beans', 'Burrata');
  await find('Truffle oil');
  const names = [...document.querySelectorAll('ion-modal button')].map(({ textContent }) =>
    textContent!.trim(),
  );
  expect(names).not.toContain('Iron pot');
  await press('Truffle oil', 'Truffle oil', 'Add to Cart');
  expect(await line()).toBe('1 For one, 10 inch, 1 Burrata, 1 Warm beans, 1 Clay pot');
});

it.each([
  ['chooses nothing for a guest who has only looked', [], '1 Just the sandwich, 1 Brioche'],
  [
    'brings back an option with what was chosen below it before',
    ['Onion Rings', 'Black Iced Tea', 'Save Choices', 'Just The Sandwich', 'Edit With a side and a drink'],
    '1 With a side and a drink, 1 Onion Rings, 1 Black Iced Tea, 1 Brioche',
  ],
])('"Save Choices" %s', async (_case, presses, expected) => {
  const { press, line } = await customize('Hot Honey Chicken Sandwich');
  await press('Edit With a side and a drink', ...presses, 'Save Choices', 'Add to Cart');
  expect(await line()).toBe(expected);
});

it.each([
  [
    'only looks again',
    'Pepperoni & Hot Honey',
    ['Small Green Salad', 'Done', 'Small Green Salad', 'Edit Small green salad', 'Done'],
    '1 For one, 10 inch',
  ],
  [
    'takes something off there',
    'Double Decker',
    [
      ...['Second Patty', 'Edit Second patty', 'Blue Cheese', 'Done'],
      ...['Second Patty', 'Edit Second patty', 'Blue Cheese', 'Done'],
    ],
    '',
  ],
])('leaves off what was taken off if the guest %s', async (_case, dish, presses, expected) => {
  const { press, line } = await customize(dish);
  await press(...presses, 'Add to Cart');
  expect(await line()).toBe(expected);
});

it('opens a longer list that a page shows on the card of its option', async () => {
  const { press, line } = await customize('Double Decker');
  await press('Second Patty', 'Edit Second patty', 'Blue Cheese', 'Done', 'Add to Cart');
  expect(await line()).toBe('1 Second patty, 1 Blue cheese');
});

it('adds what the guest saw at the press, though the sheet can still be tapped while it closes', async () => {
  const { app, press, line } = await customize('Mushroom & Thyme');
  await press('Add to Cart', 'One more', 'Add to Cart');
  await line();
  await app.settled();
  expect(app.store.snapshot.order.order!.items).toMatchObject([{ quantity: 1 }]);
});

it('tells when the product could not be added, and opens with the same choices again', async () => {
  const { app, open, press, line } = await customize('Mushroom & Thyme');
  await answerNext({ call: 'POST .*/products/batch', status: 400, body: { num: 1, message: 'Sold out.' } });
  await press('To Share, 14 Inch', 'Add to Cart');
  const toasts = await vi.waitFor(() => {
    const shown = app.inject(ToastService).toasts();
    expect(shown).toHaveLength(1);
    return shown;
  });
  expect(toasts[0]).toMatchObject({ textOrTpl: 'Sold out.', classname: 'bg-danger text-light' });

  await open();
  await press('Add to Cart');
  expect(await line()).toBe('1 To share, 14 inch');
});

const refuse = () =>
  answerNext({ call: 'POST .*/products/batch', status: 400, body: { num: 1, message: 'Sold out.' } });

it.each([
  ['the menu was published anew', () => meanwhile('publish-menu')],
  ['the kitchen refused it', refuse],
])('opens as ever if its card couldn’t add it, since %s', async (_why, change) => {
  const { app, open, addPlain, press, line } = await customize('Hot Honey Chicken Sandwich');
  await press('Close');
  await change();
  await expect(addPlain()).rejects.toThrow();
  await app.settled();
  await open();
  await press('Add to Cart');
  expect(await line()).toBe('1 Just the sandwich, 1 Brioche');
});

async function order(app: TestApp) {
  await addProduct(app);
  await placeOrder(app, cash);
  await startOrder(app);
}

it.each([
  ['a card has added something', (_app: TestApp, addPlain: () => Promise<unknown>) => addPlain()],
  ['the order is placed', order],
])('forgets what was refused once %s', async (_when, end) => {
  const { app, open, addPlain, press } = await customize('Mushroom & Thyme');
  await refuse();
  await press('To Share, 14 Inch', 'Add to Cart');
  await vi.waitFor(() => expect(toasts()).toEqual(['Sold out.']));
  await end(app, addPlain);
  await open();
  const chosen = [...document.querySelectorAll('ion-modal [aria-pressed=true]')];
  expect(chosen.map(({ textContent }) => textContent!.trim())).toEqual(['For One, 10 Inch']);
});

it('opens with the same choices, and what is new, after the restaurant has changed its menu', async () => {
  const { app, open, find, press, expectReady, line } = await customize('Mushroom & Thyme');
  await meanwhile('ask-more', { dish: 'Mushroom & Thyme' });
  await meanwhile('publish-menu');
  await press('To Share, 14 Inch', 'Add to Cart');
  await vi.waitFor(() => expect(toasts()).toEqual([expect.stringContaining('not on the menu')]));
  await app.settled();

  await open();
  await find('Mild');
  await expectReady(false);
  await press('Mild', 'Add to Cart');
  expect(await line()).toBe('1 To share, 14 inch, 1 Mild');
});
