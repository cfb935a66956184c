/*
 * Plays a phone that ends the app while it is out of sight. An order is begun, the page is hidden,
 * the visit's storage is emptied, and a second `keepBegunOrder` acts as the next start. Each case
 * then counts the dishes that have come back.
 */
import { Injector } from '@angular/core';
import { remembered } from '@app/core/storage/remembered';
import { InitializeOrder } from '@app/actions/order.actions';
import { addProduct, run, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { keepBegunOrder } from './begun-order';

function turnPage(isHidden: boolean) {
  vi.spyOn(document, 'hidden', 'get').mockReturnValue(isHidden);
  document.dispatchEvent(new Event('visibilitychange'));
}

it.each<[string, string, number, () => void]>([
  ['finds the dishes', 'brinworth', 1, () => {}],
  ['finds the dishes that the app itself keeps', 'brinworth-itwercs', 1, () => {}],
  ['finds nothing after a day', 'brinworth', 0, () => vi.setSystemTime(Date.now() + 25 * 60 * 60_000)],
  ['finds nothing of an order that the guest has ended in sight', 'brinworth', 0, () => turnPage(false)],
])('a phone app that was ended while it was put aside %s', async (_case, brand, lines, change) => {
  const app = await startApp({ brand });
  keepBegunOrder(app.inject(Injector));
  await startOrder(app);
  await addProduct(app);
  turnPage(true);
  // Only the date is faked, so timers still run. The 25 hours of the third case exceed the 24 that
  // an order is kept.
  vi.useFakeTimers({ toFake: ['Date'] });
  change();
  sessionStorage.clear();

  keepBegunOrder(app.inject(Injector));
  vi.useRealTimers();
  await run(app, new InitializeOrder(null));
  expect(app.store.snapshot.order.order?.items ?? []).toHaveLength(lines);
  // The start uses up the kept order, even one that is too old to restore.
  expect(remembered.begunOrder.get()).toBeNull();
});
