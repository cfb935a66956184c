/*
 * Checks where the phone app opens after an order was placed. Each test calls `followAwaitedOrder`
 * before the order, so that it listens and remembers it, and again afterwards to play the next
 * start. Both calls share one app and its storage, and the router's address tells the outcome.
 */
import { Injector } from '@angular/core';
import { Router } from '@angular/router';
import { OrderService } from '@app/core/providers/order.service';
import { remembered } from '@app/core/storage/remembered';
import { DateTime } from '@app/core/time/date-time';
import { Order } from '@app/records/order';
import { NotifyOfArrival, SetOrderReadyTime } from '@app/actions/order.actions';
import { LogOut, SignIn } from '@app/actions/user.actions';
import { addProduct, cash, placeOrder, run, startOrder } from '@testing/orders';
import { TestApp, startApp } from '@testing/start-app';
import { firstValueFrom } from 'rxjs';
import { followAwaitedOrder } from './awaited-order';

const receipt = /^\/checkout\/confirmation\//;
/**
 * For the rows in which nothing happens between the order and the next start.
 */
const nothing = async () => {};

// Each row holds the end of the test's name, the change made after ordering, the address expected
// at the next start and, if it isn't `/`, the address of the first start. The 25 hours in the
// fourth row are just over the limit of 24.
it.each<[string, (app: TestApp, order: Order) => Promise<unknown>, RegExp, path?: string]>([
  ['opens the receipt of a guest who is on the way', nothing, receipt],
  [
    'is over when the guest has arrived',
    (app, { orderID }) => run(app, new NotifyOfArrival(orderID, '')),
    /^\/$/,
  ],
  [
    'sees that the order has been canceled elsewhere',
    (app, { orderID }) =>
      firstValueFrom(app.inject(OrderService).ask((vendor) => vendor.cancelOrder(orderID))),
    /^\/$/,
  ],
  [
    'gives up after a day',
    async (_app, { orderID }) =>
      remembered.awaitedOrder.set({ orderID, readyTime: Date.now() - 25 * 60 * 60_000 }),
    /^\/$/,
  ],
  ['follows a link', (app) => app.inject(Router).navigateByUrl('/more'), /^\/more$/],
  ['shows nothing of a member who has signed out', (app) => run(app, new LogOut()), /^\/$/],
  ['leaves a kiosk to its next guest', nothing, /^\/$/, '/?mode=kiosk&location=101'],
])('the next start of the phone app %s', async (_case, change, opened, path = '/') => {
  const app = await startApp({ path });
  await app.inject(Router).navigateByUrl('/');
  await followAwaitedOrder(app.inject(Injector));
  await run(app, new SignIn('ana@example.com', 'sample-password'));
  await startOrder(app);
  await addProduct(app);
  await change(app, await placeOrder(app, cash));

  // Reads what was remembered and fetches the order anew, which is how a cancellation made
  // directly at the vendor comes to light.
  await followAwaitedOrder(app.inject(Injector));
  expect(app.inject(Router).url).toMatch(opened);
});

// The order is for noon in three days, 4320 minutes on, so the next start is too early and stays
// at `/`. With the clock moved to that noon the difference is zero, and the receipt opens. Only
// `Date` is faked, so that timers keep running.
it('opens the receipt of an order for another day when that day has come', async () => {
  const app = await startApp();
  await app.inject(Router).navigateByUrl('/');
  await followAwaitedOrder(app.inject(Injector));
  const { location } = await startOrder(app);
  await addProduct(app);
  const noon = DateTime.from('12:00', location.utcOffset).addMinutes(3 * 24 * 60);
  await run(app, new SetOrderReadyTime(noon.instant));
  await placeOrder(app, cash);

  await followAwaitedOrder(app.inject(Injector));
  expect(app.inject(Router).url).toBe('/');
  vi.useFakeTimers({ toFake: ['Date'], now: noon.instant });
  await followAwaitedOrder(app.inject(Injector));
  expect(app.inject(Router).url).toMatch(receipt);
});
