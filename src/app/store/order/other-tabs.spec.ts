/*
 * Pretends that a second tab holds the browser's lock on the same basket, and checks that changes
 * and payments wait for it, that they give up with a message if it takes too long, and that a
 * refused lock doesn't stop them. `startBesideBusyTab` sets the scene: it fills a basket first,
 * because the name of the lock contains the basket's key, and then takes the lock until `end()` is
 * called.
 */
import { ToastService } from '@app/core/messages/toast.service';
import { OrderService } from '@app/core/providers/order.service';
import { OrderItem } from '@app/records/order-item';
import { AddTip, AddToOrder } from '@app/actions/order.actions';
import { addProduct, chooseProduct, placeOrder, run, startOrder } from '@testing/orders';
import { TestApp, startApp } from '@testing/start-app';
import { hurryTimers } from '@testing/timers';
import { firstValueFrom } from 'rxjs';

/** Plays the browser's locks, which this window lacks. */
function addLocks() {
  // Holds the end of the latest task for each lock name.
  const ends = new Map<string, Promise<unknown>>();
  const request = (name: string, task: () => unknown) => {
    // Chains each task to the one before it under the same name, so they run one at a time and in
    // order. Other names don't wait.
    const end = (ends.get(name) ?? Promise.resolve()).then(task);
    ends.set(name, end);
    return end;
  };
  // Without `configurable` the property couldn't be deleted after the test, and the locks would
  // leak into the next one.
  Object.defineProperty(navigator, 'locks', { value: { request }, configurable: true });
  return request;
}

afterEach(() => Reflect.deleteProperty(navigator, 'locks'));

/** A second tab has the same basket, and is busy with it until `end()`. */
async function startBesideBusyTab(brand?: string) {
  const request = addLocks();
  const app = await startApp({ brand });
  await startOrder(app);
  const { orderID, basketKey } = await addProduct(app, 'Garden Burger', 'Ana');
  const again = await chooseProduct(app, 'Garden Burger', 'Ana');
  // The lock is granted a moment later, and only then does `end` get its real function. That is
  // why the returned object calls it through an arrow: passing `end` itself would hand out the
  // empty one.
  let end = () => {};
  request(`basket ${orderID || basketKey}`, () => new Promise<void>((resolve) => (end = resolve)));
  return { app, again, orderID, end: () => end() };
}

it.each<[string, (app: TestApp, again: OrderItem) => Promise<unknown>, object]>([
  ['a change', (app) => run(app, new AddTip(2)), { tipCents: 200 }],
  ['a change within another', (app, again) => run(app, new AddToOrder(again)), { items: [{ quantity: 2 }] }],
  ['a payment', (app) => placeOrder(app).catch((failure) => failure), { tipCents: 500 }],
])('%s waits until the other tab is done', async (_case, act, outcome) => {
  const { app, again, orderID, end } = await startBesideBusyTab();
  // Watches from before the action, so that a request sent too early is caught.
  const requests = vi.spyOn(globalThis, 'fetch');

  const acting = act(app, again);
  const vendor = (await firstValueFrom(app.inject(OrderService).getService()))!;
  // Plays the other tab's own change, sent straight to the vendor without asking for the lock. The
  // PUT for this tip must be the only request besides GETs until `end()`.
  await firstValueFrom(vendor.setTip(null, orderID, 5));
  const asked = requests.mock.calls.map(([address, init]) => `${init?.method} ${address}`);
  expect(asked.filter((call) => !call.startsWith('GET'))).toEqual([expect.stringMatching(/PUT .*tip$/)]);

  end();
  await acting;
  // For the payment, a tip of 500 cents and no previous order show that the other tab's change was
  // noticed and nothing was placed. Its failure is caught above, so that the test can get here.
  expect(app.store.snapshot.order).toMatchObject({ order: outcome, previousOrder: null });
});

it('changes the basket without a lock where the browser refuses it', async () => {
  const request = () => Promise.reject(new DOMException('Denied', 'SecurityError'));
  Object.defineProperty(navigator, 'locks', { value: { request }, configurable: true });
  const app = await startApp();
  await startOrder(app);
  await addProduct(app);
  expect((await run(app, new AddTip(2))).order.order).toMatchObject({ tipCents: 200 });
});

it.each([
  ['the vendor', 'brinworth'],
  ['the browser', 'brinworth-itwercs'],
])('tells the guest when the other tab doesn’t come to an end, if %s keeps the basket', async (_, brand) => {
  const { app, end } = await startBesideBusyTab(brand);
  hurryTimers();
  const tell = vi.spyOn(app.inject(ToastService), 'info');
  await expect(run(app, new AddTip(2))).rejects.toThrow('Another tab is busy with your order.');
  expect(tell).toHaveBeenCalledExactlyOnceWith(expect.stringMatching('Please wait until it is done'));

  end();
  // The same change works once the lock is free, so the attempt that gave up doesn't block later
  // ones.
  expect((await run(app, new AddTip(2))).order.order).toMatchObject({ tipCents: 200 });
});
