/*
 * Covers the ways a basket can come back after a reload: the read fails, several callers want it
 * at once, or the first answer is lost. Each test first puts a product into a real order, then
 * makes the app read that basket again and compares the order's id.
 */
import { InitializeOrder, UpdateToMostCurrentBasket } from '@app/actions/order.actions';
import { patience } from '@app/core/network/timely-fetch';
import { answerNext } from '@testing/answer-next';
import { holdUp, untilAsked } from '@testing/hold-up';
import { addProduct, run, startOrder, unreadBasket } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { hurryTimers } from '@testing/timers';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { restoreBasket } from './restore-basket';

it('fails if the basket can’t be read, instead of saying that there is none', async () => {
  const before = await startApp();
  await startOrder(before);
  const { orderID } = await addProduct(before);
  // Discards the first app with its store, so the second one has to read the basket anew.
  TestBed.resetTestingModule();
  const { store } = await startApp();
  hurryTimers();
  await answerNext({ call: 'GET .*/baskets/[^/]+$', status: 503, count: 4 });

  // A 503 is not a timeout, so `restoreBasket` passes it on instead of trying once more or
  // answering null.
  await expect(firstValueFrom(restoreBasket(store))).rejects.toMatchObject({ status: 503 });

  expect(await firstValueFrom(restoreBasket(store))).toMatchObject({ orderID });
});

it('lets nobody wait until the basket is read once more', async () => {
  const app = await startApp();
  await startOrder(app);
  const { orderID } = await addProduct(app);
  unreadBasket(app);
  // Set up after the product was added, so that only the requests for restoring are counted.
  const fetch = vi.spyOn(globalThis, 'fetch');

  // The start, the first page and its guard ask at the same time.
  await Promise.all([
    run(app, new InitializeOrder(null)),
    run(app, new UpdateToMostCurrentBasket(null)),
    firstValueFrom(restoreBasket(app.store)),
  ]);

  expect(app.store.snapshot.order.order).toMatchObject({ orderID });
  expect(
    fetch.mock.calls.filter(([address]) => String(address).endsWith(`/baskets/${orderID}`)),
  ).toHaveLength(1);
});

it('finds the basket although the first request for it is never answered', async () => {
  const app = await startApp();
  await startOrder(app);
  const { orderID } = await addProduct(app);
  unreadBasket(app);
  // RxJS timers run on `setInterval`, so faking it is enough to control the time limit.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  const answer = holdUp(/baskets\/[^/]+$/);
  app.store.tryRun(new InitializeOrder(null));
  const basket = firstValueFrom(restoreBasket(app.store));
  // The limit must already be running when the clock is moved, so the request has to be on its way
  // first.
  await untilAsked(/baskets\/[^/]+$/);

  vi.advanceTimersByTime(patience);
  answer();
  await vi.waitFor(() => expect(app.store.snapshot.order.order).toMatchObject({ orderID }));
  expect(await basket).toMatchObject({ orderID });
});
