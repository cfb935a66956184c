import { RemoveFromOrder, UpdateBasketItem } from '@app/actions/order.actions';
import { addProduct, run, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';

it('keeps to the last of several quick changes of a line', async () => {
  const app = await startApp({ brand: 'brinworth-novadine' });
  await startOrder(app);
  const [line] = (await addProduct(app)).items;
  await Promise.all([2, 4, 3].map((quantity) => run(app, new UpdateBasketItem(line, quantity))));
  expect(app.store.snapshot.order.order!.items.map(({ quantity }) => quantity)).toEqual([3]);

  await run(app, new RemoveFromOrder(line));
  expect(app.store.snapshot.order.order!.items).toEqual([]);
});
