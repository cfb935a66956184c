/*
 * Sends order actions through a started app and compares the basket in its store: which lines
 * merge, what a new quantity does to the subtotal, and that a refused product changes nothing.
 * Every test starts its own app and order.
 */
import { OrderItem } from '@app/records/order-item';
import { RemoveFromOrder, UpdateBasketItem } from '@app/actions/order.actions';
import { answerNext } from '@testing/answer-next';
import { addProduct, run, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';

const lines = ({ items }: { items: OrderItem[] }) =>
  items.map(({ name, guestName, quantity }) => [name, guestName, quantity]);

it('merges a repeated product only for the same named guest', async () => {
  const app = await startApp();
  await startOrder(app);
  // Ana's two products end up as one line of 2. The two without a name stay apart, so five
  // additions make four lines.
  for (const guest of ['Ana', 'Ben', 'Ana', undefined, undefined]) {
    await addProduct(app, 'Tomato & Basil', guest);
  }
  expect(lines(app.store.snapshot.order.order!)).toEqual([
    ['Tomato & Basil', 'Ana', 2],
    ['Tomato & Basil', 'Ben', 1],
    ['Tomato & Basil', null, 1],
    ['Tomato & Basil', null, 1],
  ]);
});

it('changes and removes lines', async () => {
  const app = await startApp();
  await startOrder(app);
  await addProduct(app);
  const { items, subTotalCents } = await addProduct(app, 'Garden Burger');

  await run(app, new UpdateBasketItem(items[0], 3));
  // The line goes from 1 to 3, so the subtotal grows by twice its former total.
  expect(app.store.snapshot.order.order!.subTotalCents).toBe(subTotalCents + 2 * items[0].totalCents);

  await run(app, new RemoveFromOrder(items[0]));
  expect(lines(app.store.snapshot.order.order!)).toEqual([['Garden Burger', null, 1]]);
});

it('leaves the basket as it was when the vendor refuses a product', async () => {
  const app = await startApp();
  await startOrder(app);
  const basket = await addProduct(app);
  await answerNext({ call: 'products/batch', status: 400, body: { num: 1, message: 'We are out of buns.' } });

  await expect(addProduct(app, 'Garden Burger')).rejects.toMatchObject({
    error: { message: 'We are out of buns.' },
  });

  // Compares by identity: the state must hold the same object, not an equal copy.
  expect(app.store.snapshot.order.order).toBe(basket);
});
