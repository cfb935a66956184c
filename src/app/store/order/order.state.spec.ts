/*
 * Takes placed orders through reordering, editing and cancelling in a started app. Each test has
 * to start a basket, add a product and place the order before it can act on it.
 */
import { CancelOrder, EditOrder, ReorderPastOrder } from '@app/actions/order.actions';
import { SignIn } from '@app/actions/user.actions';
import { answerNext } from '@testing/answer-next';
import { addProduct, placeOrder, run, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';

it('orders again, changes and cancels a placed order', async () => {
  const app = await startApp();
  await run(app, new SignIn('ana+reorder@example.com', 'sample-password'));
  await startOrder(app);
  await addProduct(app);
  const placed = await placeOrder(app);
  const items = [{ name: 'The Brinworth' }];

  const again = await run(app, new ReorderPastOrder(placed));
  // No status, but the same product: this is an open basket and not the placed order itself.
  expect(again.order.order).toMatchObject({ orderStatus: null, items });

  await run(app, new EditOrder(placed));
  const changed = await addProduct(app, 'Tomato & Basil');
  // Editing leads to a different basket from the one that reordering made. Its two items are the
  // one from the placed order and the one just added.
  expect(changed.orderID).not.toBe(again.order.order!.orderID);
  expect(changed.items).toHaveLength(2);

  await run(app, new CancelOrder(await placeOrder(app)));
});

it('counts in the money of the basket’s restaurant, however the guest came to the basket', async () => {
  const app = await startApp();
  const currency = () => app.store.snapshot.order.currencyCode;
  await run(app, new SignIn('ana+canada@example.com', 'sample-password'));
  await startOrder(app, { locationID: '108' });
  await addProduct(app);
  const placed = await placeOrder(app);
  for (const action of [new ReorderPastOrder(placed), new EditOrder(placed)]) {
    // Goes back to a restaurant that counts in dollars before each action. Otherwise the second
    // round would start with CAD from the first and prove nothing.
    await startOrder(app);
    expect(currency()).toBe('USD');
    await run(app, action);
    expect(currency()).toBe('CAD');
  }
});

it('doesn’t trouble the guest with a cancellation that was made but not confirmed, nor with a second one', async () => {
  const app = await startApp();
  await startOrder(app);
  await addProduct(app);
  const placed = await placeOrder(app);
  await run(app, new CancelOrder(placed));

  // There is nothing to compare here: the test passes if neither the repeated cancellation nor the
  // one answered with 502 rejects.
  await run(app, new CancelOrder(placed));
  await answerNext({ call: 'cancel', status: 502 });
  await run(app, new CancelOrder(placed));
});
