/*
 * Pays for orders in a started app and checks what the store holds afterwards, whether the payment
 * succeeds, is refused, gets no answer or meets a changed basket. Every test has its own app and
 * order and then disturbs one thing: answerNext replaces a reply, holdUp keeps matching requests
 * waiting until they are released, and OrderService.ask changes the vendor's basket without the
 * store noticing. Several tests pay twice, because a failed attempt must leave a basket that can
 * still be paid.
 */
import { AnalyticsService } from '@app/core/analytics/analytics.service';
import { OrderService } from '@app/core/providers/order.service';
import { HandoffType } from '@app/records/handoff-type';
import { PlatformService } from '@app/core/platform/platform.service';
import { radarPlugin } from '@app/core/platform/radar-plugin';
import { SetPreviousOrder, UpdateToMostCurrentBasket } from '@app/actions/order.actions';
import { AlertController } from '@ionic/angular/alert-controller';
import { answerNext } from '@testing/answer-next';
import { holdUp } from '@testing/hold-up';
import {
  addProduct,
  cash,
  chooseProduct,
  giftCardAndCard,
  home,
  paidAtKiosk,
  placeOrder,
  run,
  startOrder,
  typedCard,
} from '@testing/orders';
import { startApp } from '@testing/start-app';
import { hurryTimers } from '@testing/timers';
import { firstValueFrom } from 'rxjs';

// The second column only serves the title. Payments are functions because the total is known only
// once the product is in the basket.
it.each([
  ['pickup', 'a card', () => typedCard, undefined],
  ['curbside', 'cash', () => cash, undefined],
  ['driveThru', 'a gift card and a card', giftCardAndCard, undefined],
  ['dineIn', 'cash', () => cash, undefined],
  ['delivery', 'a gift card and a card', giftCardAndCard, home],
] as const)('takes a guest from nothing to a placed order: %s, paid by %s', async (...order) => {
  const [handoff, , toPayment, address] = order;
  const app = await startApp();
  await startOrder(app, { handoffType: HandoffType[handoff], address });
  const { totalCents } = await addProduct(app);

  const placed = await placeOrder(app, toPayment(totalCents));

  expect(placed).toMatchObject({
    handoffType: HandoffType[handoff],
    totalCents,
    items: [{ name: 'The Brinworth', quantity: 1 }],
    customerFacingID: expect.any(String),
  });
  // Without an address both sides are undefined, so this also checks that no address turns up on
  // the other handoffs.
  expect(placed.deliveryAddress?.address1).toBe(address?.address1);
  await run(app, new SetPreviousOrder(placed.orderID));
  expect(app.store.snapshot.order.previousOrder).toMatchObject({ orderStatus: expect.any(String) });
});

it('leaves the basket as it was when the payment is refused', async () => {
  const app = await startApp();
  await startOrder(app);
  const basket = await addProduct(app);
  const message = 'This transaction has been declined.';
  await answerNext({ call: 'submit', status: 400, body: { code: 7, num: 7, message } });

  await expect(placeOrder(app)).rejects.toMatchObject({ error: { message } });

  expect(app.store.snapshot.order).toMatchObject({ order: basket, previousOrder: null });
  // Only the one answer was replaced, so the same basket can now be paid at the same price.
  expect(await placeOrder(app)).toMatchObject({ totalCents: basket.totalCents });
});

it.each([
  ['is declined', 400, 'confirm'],
  ['is declined', 400, 'cancel'],
  ['gets no answer', 504, 'confirm'],
  ['gets no answer', 504, 'cancel'],
])('asks again whether to follow the guest if the payment %s (%i): %s', async (_case, status, role) => {
  hurryTimers();
  // The first payment is always confirmed; the row's role answers the question at the second one.
  const answers = ['confirm', role];
  const ask = async () => {
    const answer = { role: answers.shift() };
    return { present: async () => {}, onDidDismiss: async () => answer };
  };
  const startTrip = vi.fn(async () => ({ status: 'SUCCESS', trip: { externalId: '1' } }));
  // Every plugin method exists and does nothing, except startTrip, whose calls are counted.
  const radar = new Proxy({}, { get: (_, name) => (name === 'startTrip' ? startTrip : async () => {}) });
  const app = await startApp({
    brand: 'brinworth-radar',
    providers: [
      { provide: PlatformService, useValue: { isNative: true, name: 'ios' } },
      { provide: AlertController, useValue: { create: ask } },
      { provide: radarPlugin, useValue: () => radar },
    ],
  });
  await startOrder(app);
  await addProduct(app);

  await answerNext({ call: 'submit', status, body: { code: 7, num: 7, message: 'Not now.' } });
  await expect(placeOrder(app)).rejects.toThrow();
  await run(app, new UpdateToMostCurrentBasket(null));
  // A declined payment has taken the guest's consent back from the basket. After a 504 the order
  // may have been placed, so the flag stays.
  expect(app.store.snapshot.order.order).toMatchObject({ isASAP: true, isManualFire: status === 504 });

  const isFollowed = role === 'confirm';
  // The second answer decides alone. After a 504 and a cancel, the flag that was left true has to
  // become false.
  expect(await placeOrder(app)).toMatchObject({ isManualFire: isFollowed });
  await app.settled();
  // Two confirmations still make one trip, since tracking starts only for an order that was
  // placed.
  expect(startTrip).toHaveBeenCalledTimes(isFollowed ? 1 : 0);
});

it('lets the guest look again when another tab has changed the order, also at the same price', async () => {
  const app = await startApp();
  await startOrder(app);
  const { orderID, totalCents } = await addProduct(app);
  // Cut to the full minute, then moved by 24 hours: 12:34:56 becomes 12:34:00 on the next day.
  const tomorrow = new Date(Math.floor(Date.now() / 60_000) * 60_000 + 86_400_000);
  await firstValueFrom(
    app.inject(OrderService).ask((vendor) => vendor.setTimePreference(orderID, null, tomorrow)),
  );

  // The price is the same, but the ready time differs from the basket that the guest agreed to.
  await expect(placeOrder(app)).rejects.toThrow('Your order has changed in the meantime.');

  expect(app.store.snapshot.order.order).toMatchObject({ totalCents, orderReadyTimestamp: tomorrow });
  // The failure has put the vendor's current basket into the store, so this time the guest agrees
  // to the new time.
  expect(await placeOrder(app)).toMatchObject({ totalCents, orderReadyTimestamp: tomorrow });
});

it('charges nothing that the app reads while the payment waits for its turn', async () => {
  const app = await startApp();
  await startOrder(app);
  const { orderID, totalCents } = await addProduct(app);
  const dish = await chooseProduct(app, 'Onion Rings');
  // Holds the reading of the basket, so that the payment behind it has to wait for its turn.
  const release = holdUp(/baskets\/[^/]+$/);
  const reading = run(app, new UpdateToMostCurrentBasket(null));
  // The payment notes the agreed basket now, before it waits. The catch is attached at once, since
  // the rejection may come while the test awaits something else.
  const paying = placeOrder(app).catch((failure: Error) => failure.message);
  // Added while the reading is held, so the reading brings the onion rings into the store before
  // the payment gets its turn. Comparing with the store at that point would miss the change.
  await firstValueFrom(app.inject(OrderService).ask((vendor) => vendor.addToOrder(dish, orderID, null)));
  release();
  await reading;

  expect(await paying).toContain('Your order has changed in the meantime.');
  expect(app.store.snapshot.order.order!.totalCents).toBeGreaterThan(totalCents);
  // The guest has seen both dishes by now, so both are agreed to.
  expect(await placeOrder(app)).toMatchObject({ items: [{}, {}] });
});

it.each([
  ['stops when', 'a card', typedCard, true],
  ['is placed although', 'a kiosk’s card reader, which has charged by then,', paidAtKiosk, false],
])('%s somebody adds to it at the last moment: paid with %s', async (_case, _kind, payment, stops) => {
  const app = await startApp();
  await startOrder(app);
  const { orderID, totalCents } = await addProduct(app);
  // By this request the payment has passed its own comparison of the baskets. An earlier change of
  // price would stop the kiosk's order too.
  const release = holdUp(/validate/);
  const validated = vi.waitUntil(() =>
    vi.mocked(fetch).mock.calls.some(([asked]) => /validate/.test(`${asked}`)),
  );

  const paying = placeOrder(app, payment).catch((failure: Error) => failure.message);
  await validated;
  // A tip of 5 raises the total by 500 cents, which the store doesn't know yet.
  await firstValueFrom(app.inject(OrderService).ask((vendor) => vendor.setTip(null, orderID, 5)));
  release();

  // Read before the payment is awaited, so this is still the state during the payment.
  const { order } = app.store.snapshot;
  if (stops) {
    expect(await paying).toContain('Your order has changed in the meantime.');
    expect(app.store.snapshot.order).toMatchObject({
      order: { totalCents: totalCents + 500 },
      previousOrder: null,
    });
  } else {
    expect(await paying).toMatchObject({ items: order.order!.items.map(({ name }) => ({ name })) });
  }
});

it('never calls a paid order failed', async () => {
  const app = await startApp();
  await startOrder(app);
  await addProduct(app);
  const analytics = app.inject(AnalyticsService);
  vi.spyOn(console, 'error').mockImplementation(() => {});
  // This runs after the order is placed. Its error must go to the ErrorHandler and not reach
  // whoever waits for the payment.
  vi.spyOn(analytics, 'oneSignalUserInfo').mockImplementation(() => {
    throw new Error('The push plugin is missing.');
  });

  await expect(placeOrder(app)).resolves.toMatchObject({ customerFacingID: expect.any(String) });
});

it('finds the order that was placed just before the platform lost the vendor for ten seconds', async () => {
  const app = await startApp();
  await startOrder(app);
  const { totalCents } = await addProduct(app);
  hurryTimers();
  // Kept from before the spy, so that the replacement can reach the former fetch without calling
  // itself.
  const { fetch } = globalThis;
  let looks = 0;
  const submissions = vi.fn();
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (asked, init) => {
    if (!looks && !`${asked}`.endsWith('/submit')) return fetch(asked, init);
    // The submission really reaches the vendor; only its answer is thrown away.
    if (!looks) submissions(await fetch(asked, init));
    // The submission gets the first 404, at 0. The next ten requests, at 1 to 10, get one too,
    // whatever they ask for; from 11 on they pass through again.
    return looks++ <= 10 ? Response.json({ message: 'Not found' }, { status: 404 }) : fetch(asked, init);
  });

  expect(await placeOrder(app)).toMatchObject({ totalCents });
  expect(submissions).toHaveBeenCalledOnce();
});
