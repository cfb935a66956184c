/*
 * Sends changes that overlap and checks that the basket on the screen ends up as the vendor holds
 * it. `HastyBackend` stands between the app and the network and holds back the answers, the first
 * one longest. A test sets `delay` after its preparations, so that the slowdown meets only the
 * actions under test, and waits for `settled` before it reads the state.
 */
import { FetchBackend, HttpBackend, HttpRequest, HttpResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { HandoffType } from '@app/records/handoff-type';
import { OrderItem } from '@app/records/order-item';
import {
  AddTip,
  AddToOrder,
  CreateNewOrder,
  SetAvailableOrderTimes,
  SetHandoffType,
  SetOrderReadyTime,
  StartOrderForDelivery,
  UpdateBasketItem,
  UpdateToMostCurrentBasket,
} from '@app/actions/order.actions';
import {
  addProduct,
  chooseProduct,
  home,
  oldMarket,
  placeOrder,
  riverside,
  run,
  startOrder,
} from '@testing/orders';
import { startApp } from '@testing/start-app';
import { delayWhen, tap, timer } from 'rxjs';

/** Answers each change faster than the one before, so that overlapping ones arrive in the wrong order. */
@Injectable({ providedIn: 'root' })
class HastyBackend implements HttpBackend {
  /**
   * Asks for the fetch backend by its class. `HttpBackend` leads to this class in the tests, so
   * injecting that would go round in a circle.
   */
  private readonly backend = inject(FetchBackend);
  /** How long the next change takes, in milliseconds. */
  delay = 0;
  payments = 0;

  handle(request: HttpRequest<unknown>) {
    // From 240, the first change waits 160 ms, the second 80 and later ones 0. GETs aren't held
    // back and don't use up a step.
    const delay = request.method === 'GET' ? 0 : (this.delay = Math.max(0, this.delay - 80));
    // The request itself leaves at once and just its answer is delayed, so the vendor may have
    // acted long before the app hears of it.
    return this.backend.handle(request).pipe(
      tap((event) => {
        // Other events pass here as well, such as the one for sending, so only a full response
        // counts as a payment.
        if (event instanceof HttpResponse && request.url.includes('/submit')) this.payments++;
      }),
      delayWhen(() => timer(delay)),
    );
  }
}

/**
 * Hour 24 rolls over to midnight of the next day.
 */
const tomorrow = new Date(new Date().setHours(24, 0, 0, 0));
/**
 * Hour 43 is 24 + 19, so seven in the evening of the next day.
 */
const tomorrowEvening = new Date(new Date().setHours(43, 0, 0, 0));

// The actions are made by functions, because the line and the other product exist only after the
// app has started.
it.each<[string, (line: OrderItem, other: OrderItem) => object[], object]>([
  ['a tip, then another', () => [new AddTip(2), new AddTip(5)], { tipCents: 500 }],
  [
    'a product, and the same again',
    (_line, other) => [new AddToOrder(other), new AddToOrder(other)],
    { items: [{ name: 'The Brinworth' }, { name: 'Garden Burger' }, { name: 'Garden Burger' }] },
  ],
  [
    'one more, and one more',
    (line) => [new UpdateBasketItem(line, 2), new UpdateBasketItem(line, 3)],
    { items: [{ quantity: 3 }] },
  ],
  [
    'another day, and a time before its own one is set',
    () => [new SetAvailableOrderTimes(tomorrow), new SetOrderReadyTime(tomorrowEvening)],
    { orderReadyTimestamp: tomorrowEvening },
  ],
  [
    'a handoff, then another',
    () => [new SetHandoffType(HandoffType.driveThru), new SetHandoffType(HandoffType.curbside)],
    { handoffType: HandoffType.curbside },
  ],
  [
    'a delivery from elsewhere, and a tip for it',
    () => [new StartOrderForDelivery(oldMarket, HandoffType.dispatch, home), new AddTip(4)],
    { location: { locationID: oldMarket }, tipCents: 400, items: [{ quantity: 1 }] },
  ],
  [
    'a new order, and a tip for it',
    () => [new CreateNewOrder(riverside, HandoffType.curbside), new AddTip(4)],
    { handoffType: HandoffType.curbside, tipCents: 400, items: [] },
  ],
])('shows what the vendor holds after %s', async (_case, toActions, outcome) => {
  // `useExisting` makes both tokens share one instance. With a second one, the delay set below
  // wouldn't reach the app's requests.
  const app = await startApp({ providers: [{ provide: HttpBackend, useExisting: HastyBackend }] });
  await startOrder(app);
  const other = await chooseProduct(app, 'Garden Burger');
  const [line] = (await addProduct(app)).items;

  app.inject(HastyBackend).delay = 240;
  // Starts the actions together without waiting for each other, which is what makes them overlap.
  await Promise.all(toActions(line, other).map((action) => run(app, action)));
  await app.settled();

  const shown = app.store.snapshot.order.order;
  expect(shown).toMatchObject(outcome);
  // Reads the basket from the vendor again. The total is compared with what was shown before, so a
  // stale sum is noticed even if the listed fields agree.
  const { order } = await run(app, new UpdateToMostCurrentBasket(null));
  expect(order.order).toMatchObject({ totalCents: shown!.totalCents, ...outcome });
});

it('keeps the time that the guest picks while the suggested one is being set', async () => {
  const app = await startApp({ providers: [{ provide: HttpBackend, useExisting: HastyBackend }] });
  await startOrder(app);
  app.inject(HastyBackend).delay = 240;

  await run(app, new SetAvailableOrderTimes(tomorrow));
  const { order } = await run(app, new SetOrderReadyTime(tomorrowEvening));
  await app.settled();

  expect(order.order!.orderReadyTimestamp).toEqual(tomorrowEvening);
  // `toBe` compares the object itself: a late answer for the suggested time would have put another
  // one in its place.
  expect(app.store.snapshot.order.order).toBe(order.order);
});

it('pays once if the guest taps twice', async () => {
  const app = await startApp({ providers: [{ provide: HttpBackend, useExisting: HastyBackend }] });
  await startOrder(app);
  const { totalCents } = await addProduct(app);
  app.inject(HastyBackend).delay = 240;

  // The second tap comes while the first payment is under way, and has to receive the very same
  // order.
  const orders = await Promise.all([placeOrder(app), placeOrder(app)]);

  expect(orders[0]).toMatchObject({ totalCents });
  expect(orders[1]).toBe(orders[0]);
  // A third attempt, after the payment is done, gets the placed order again and doesn't add to the
  // count.
  expect(await placeOrder(app)).toMatchObject({ orderID: orders[0].orderID });
  expect(app.inject(HastyBackend).payments).toBe(1);
});
