/*
 * Changes the menu at the backend behind the app's back and checks that a refused change or order
 * makes the app read the menu or the product again. The tests choose a dish or fill a basket
 * first, then call `meanwhile`, so the app holds old ids, prices or questions when it acts.
 * `settled` lets the reading that follows a refusal end before the requests are counted or the
 * next dish is added.
 */
import { AddToOrder, UpdateOrderItem, ValidateOrder } from '@app/actions/order.actions';
import { failureText } from '@app/core/messages/failure-text';
import { categoryOf } from '@app/core/utility/menu';
import { answerNext } from '@testing/answer-next';
import { addProduct, cash, chooseProduct, placeOrder, run, startOrder } from '@testing/orders';
import { TestApp, startApp } from '@testing/start-app';
import { meanwhile } from '@testing/tell-backend';
import { hurryTimers } from '@testing/timers';

/**
 * Gives null for success and the text that the guest would see for a failure, so one value tells
 * both.
 */
const failureOf = (attempt: Promise<unknown>) => attempt.then(() => null, failureText);

it('reads the menu once after a refusal, also if the dish was to join one in the basket', async () => {
  const app = await startApp();
  await startOrder(app);
  await addProduct(app, 'The Brinworth', 'Ana');
  // Chosen before the menu changes, so it carries the old ids.
  const twin = await chooseProduct(app, 'The Brinworth', 'Ana');
  await meanwhile('publish-menu');
  const asked = vi.spyOn(globalThis, 'fetch');

  expect(await failureOf(run(app, new AddToOrder(twin)))).toContain('Please choose again.');
  await app.settled();

  const read = asked.mock.calls.map(([address]) => `${address}`.split('/olo/')[1]);
  // Addresses without `/olo/` become undefined and drop out at the pattern. What is left must be
  // one read of the menu, with no read of the restaurant or of single products.
  expect(read.filter((address) => /^(restaurants|products)/.test(address))).toEqual(['restaurants/101/menu']);
  const { order, menu } = app.store.snapshot;
  // The line that was added under the old menu still has to find its category in the new one.
  expect(categoryOf(order.order!.items[0], menu.menu)).not.toBeNull();
  expect((await addProduct(app)).items).toHaveLength(2);
});

it('reads the menu anew if a dish that has another id by now is refused without a word', async () => {
  const app = await startApp();
  await startOrder(app);
  const dish = await chooseProduct(app);
  await meanwhile('publish-menu');
  hurryTimers();
  // An empty 404 doesn't say that the dish is the reason, so the app has to read the menu on
  // suspicion.
  await answerNext({ call: 'POST .*/products', status: 404, body: {} });

  expect(await failureOf(run(app, new AddToOrder(dish)))).not.toBeNull();
  await app.settled();

  expect((await addProduct(app)).items).toHaveLength(1);
});

const order = (app: TestApp) => placeOrder(app, { ...cash, emailAddress: 'ana.ruiz@example.com' });

it.each([
  ['brinworth-tastyigniter', 'raise-price', order, 'has another price now.', '"priceCents":1595'],
  ['brinworth-itwercs', 'ask-more', (app: TestApp) => run(app, new ValidateOrder()), 'How hot?', 'How hot?'],
] as const)('%s: reads it anew when the order is refused', async (brand, change, attempt, refusal, news) => {
  const app = await startApp({ brand });
  await startOrder(app);
  await addProduct(app);
  await meanwhile(change, { brand });
  expect(await failureOf(attempt(app))).toContain(refusal);

  await chooseProduct(app);
  // Searches the whole product as text, so it doesn't matter where in it the new price or question
  // stands.
  expect(JSON.stringify(app.store.snapshot.menu.selectedProduct)).toContain(news);
});

it.each([
  ['brinworth', 'the menu was published anew', 'products/batch'],
  ['brinworth-novadine', 'the line was put back at the end', 'POST .*/items'],
])('%s: takes no lost change for a made one since %s', async (brand, why, call) => {
  const app = await startApp({ brand });
  await startOrder(app);
  // Kept from before the second dish, so the line is out of date by the time it is changed.
  const [line] = (await addProduct(app)).items;
  await addProduct(app, 'Smokehouse Burger');
  // True for the first row only. In the second the vendor's own way of changing a line alters the
  // basket.
  if (why.includes('menu')) await meanwhile('publish-menu', { brand });
  await answerNext({ call, status: 500 });
  hurryTimers();
  // The app must report the failure. The basket looks different for another reason, which must not
  // pass for the new quantity.
  expect(await failureOf(run(app, new UpdateOrderItem(line, 2)))).not.toBeNull();
});
