/*
 * Checks what the app does with a basket that is placed, forgotten or out of reach, and that it
 * doesn't mistake one for another. Some helpers close the basket behind the app's back, others
 * spoil the answers: `loseVendors` stops requests before they reach a vendor, `loseAnswers` lets
 * them act and hides the result, and `SilentBackend` holds back the answer to a payment. Reloads
 * are played by resetting the test module and starting again with the same storage. Spoilt answers
 * must be arranged before the action that meets them, and dishes chosen before the outage.
 */
import { FetchBackend, HttpBackend, HttpRequest } from '@angular/common/http';
import { Injectable, inject, provideEnvironmentInitializer } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavigationStart, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { AnalyticsService } from '@app/core/analytics/analytics.service';
import { RestoredBasketService } from '@app/core/navigation/restored-basket.service';
import { OrderService } from '@app/core/providers/order.service';
import { failureText } from '@app/core/messages/failure-text';
import { ToastService } from '@app/core/messages/toast.service';
import { AppRestartService } from '@app/core/platform/app-restart.service';
import { OloAPIService } from '@app/integrations/olo/olo-api.service';
import { remembered } from '@app/core/storage/remembered';
import { MainSettings } from '@app/records/cms/main-settings';
import { HandoffType } from '@app/records/handoff-type';
import { Order } from '@app/records/order';
import {
  AddTip,
  AddToOrder,
  ReorderPastOrder,
  SetHandoffType,
  SetOrCreateOrder,
  StartGroupOrder,
  UpdateToMostCurrentBasket,
} from '@app/actions/order.actions';
import { SignIn } from '@app/actions/user.actions';
import { answerNext } from '@testing/answer-next';
import { holdUp, untilAsked } from '@testing/hold-up';
import { inAnHour, joinAnasOrder } from '@testing/joined-group';
import {
  addProduct,
  chooseProduct,
  oldMarket,
  placeOrder,
  riverside,
  run,
  startOrder,
  typedCard,
} from '@testing/orders';
import { TestApp, startApp } from '@testing/start-app';
import { hurryTimers } from '@testing/timers';
import { tellBackend } from '@testing/tell-backend';
import { toasts } from '@testing/toasts';
import { NEVER, concat, finalize, firstValueFrom, ignoreElements } from 'rxjs';

const confirmationOf = ({ orderID }: Order) => `/checkout/confirmation/${orderID}`;

/** Places the order as another tab would, without this one noticing. */
async function placeElsewhere(app: TestApp, { orderID }: Order) {
  // Talks to the vendor service directly and goes round the store, which therefore still shows the
  // basket as open.
  const vendor = (await firstValueFrom(app.inject(OrderService).getService()))!;
  await firstValueFrom(vendor.submitPaymentAsGuest(orderID, typedCard, 0, false, null));
  // Writes the id back, so that this tab goes on pointing to the basket that is now placed.
  sessionStorage.setItem('OLOBasketGuid', orderID);
}

/**
 * Resets the backend as a whole, so it knows none of the earlier baskets.
 */
const forget = () => tellBackend('reset');

/**
 * A 404 with a body, but without the `num` that the vendor's own refusals carry in these tests. A
 * function, because the body of a Response can be read only once and each request needs a fresh
 * one.
 */
const notFound = () => Response.json({ message: 'Not found' }, { status: 404 });
const firewall = () => new Response('<html>Are you a robot?</html>', { status: 403 });

/** Somebody else answers in place of the vendors until the returned function is called. */
function loseVendors(answer = notFound): () => void {
  // Keeps the real function. Inside the replacement, `globalThis.fetch` would be the replacement
  // itself and call itself without end.
  const { fetch } = globalThis;
  let isLost = true;
  // Stops only addresses with `/vendor/`; what the platform answers by itself still gets through.
  // A stopped request isn't sent at all, so nothing changes at the vendor during the outage.
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (asked, init) =>
    isLost && String(asked).includes('/vendor/') ? answer() : fetch(asked, init),
  );
  return () => (isLost = false);
}

it.each([
  ['placed', placeElsewhere, 'Your order has already been placed.', []],
  [
    'forgotten',
    forget,
    'Your order has expired. Please start a new one.',
    ['Your earlier order has expired, so this is a new one.'],
  ],
])('begins a new basket with a product when the old one was %s', async (_case, close, message, said) => {
  const app = await startApp();
  await startOrder(app, { handoffType: HandoffType.driveThru });
  const old = await addProduct(app);
  await close(app, old);

  // The first press after the closing already succeeds. The guest doesn't have to add the dish a
  // second time.
  const basket = await addProduct(app, 'Garden Burger');

  expect(basket).toMatchObject({
    location: { locationID: old.location.locationID },
    handoffType: HandoffType.driveThru,
    items: [{ name: 'Garden Burger', quantity: 1 }],
  });
  // Only a forgotten basket is worth a message, since its dishes are lost. Nothing is missing when
  // the old one was placed.
  expect(toasts()).toEqual(said);

  // Closes the new basket in the same way, to see what happens to a change that isn't a new dish.
  await close(app, basket);
  // A tip makes no sense in an empty basket, so instead of starting another one the action fails
  // with the reason.
  await expect(run(app, new AddTip(2))).rejects.toThrow(message);
  expect(app.store.snapshot.order.order).toBeNull();
});

const words = { code: 200, num: 200, message: 'This basket does not exist any more.' };

it.each([
  ['403', 403, words],
  ['404', 404, words],
  ['404 without the vendor’s words', 404, {}],
  ['401', 401, {}],
])('lets an old tab order again, also if a forgotten basket is refused with %s', async (...row) => {
  const [, status, body] = row;
  const before = await startApp();
  await startOrder(before);
  const old = await addProduct(before);
  hurryTimers();
  // Counts the baskets that are asked for. The call itself still goes through.
  const create = vi.spyOn(before.inject(OloAPIService), 'createBasket');
  // Covers the basket and the placed order of the same id, so neither way of looking it up helps.
  // The count outlasts the test.
  await answerNext({ call: `/(baskets|orders)/${old.orderID}`, status, body, count: 999 });

  expect(await addProduct(before, 'Garden Burger')).toMatchObject({ items: [{ name: 'Garden Burger' }] });
  // Where the refusal may come from the platform, another one has shown that the vendor can be reached.
  expect(create.mock.calls.length).toBeLessThanOrEqual(2);
  expect(toasts()).toEqual(['Your earlier order has expired, so this is a new one.']);

  TestBed.resetTestingModule();
  // Puts the old id back, as a tab would have it that was left open since before the new basket.
  sessionStorage.setItem('OLOBasketGuid', old.orderID);
  const app = await startApp();
  expect(app.store.snapshot.order.order).toBeNull();
  // The useless id is no obstacle: a basket can be begun, and it is empty.
  const { order } = await run(app, new SetOrCreateOrder(riverside, HandoffType.pickup));
  expect(order.order).toMatchObject({ items: [] });
});

it('gives up a forgotten basket also if the restaurant takes no such order any more', async () => {
  const app = await startApp();
  await startOrder(app);
  const { orderID } = await addProduct(app);
  hurryTimers();
  // An empty 404 may come from the platform, so by itself it doesn't prove that the basket is
  // gone.
  await answerNext({ call: `/(baskets|orders)/${orderID}`, status: 404, body: {}, count: 999 });
  const refusal = { num: 200, message: 'We are closed for good.' };
  // The new basket is refused, but in the vendor's words. This shows that the vendor can be
  // reached, so the 404 for the old basket counts, and the order is reported as expired even
  // though no other could be started.
  await answerNext({ call: 'baskets/create', status: 400, body: refusal });

  await expect(run(app, new AddTip(2))).rejects.toThrow('Your order has expired.');
  expect(app.store.snapshot.order.order).toBeNull();
});

it.each([
  ['brinworth', 'the platform can’t reach the vendor', 404, notFound],
  ['brinworth-novadine', 'the platform can’t reach the vendor', 404, notFound],
  ['brinworth', 'a firewall takes the guest for a robot', 403, firewall],
  ['brinworth-novadine', 'a firewall takes the guest for a robot', 403, firewall],
])('keeps basket and member of %s while %s', async (brand, _case, status, answer) => {
  // Takes the place of the real service, so that a restart which the app asks for during the
  // outage does nothing.
  const restart = { provide: AppRestartService, useValue: { restart() {} } };
  const before = await startApp({ brand });
  const email = 'ana+unreached@example.com';
  await run(before, new SignIn(email, 'sample-password'));
  await before.settled();
  await startOrder(before);
  const basket = await addProduct(before);
  // Chosen while the vendor still answers, because the attempts below begin after the connection
  // is lost.
  const item = await chooseProduct(before, 'Garden Burger');
  hurryTimers();
  const reach = loseVendors(answer);

  // Different kinds of change, as each could give up the basket in its own way. The order is
  // placed twice, since the second press must not take the first for a success.
  for (const attempt of [
    () => run(before, new AddTip(2)),
    () => run(before, new AddToOrder(item)),
    () => run(before, new SetOrCreateOrder(oldMarket, HandoffType.pickup)),
    () => placeOrder(before),
    () => placeOrder(before),
  ]) {
    // Some failures wrap the one from the request. Its status is on `cause` then, otherwise on the
    // failure itself.
    const failure = await attempt().then(
      () => null,
      (failure) => failure.cause ?? failure,
    );
    expect(failure).toMatchObject({ status });
    // After each attempt the basket is compared as a whole, so not even a tip or a handoff may
    // have been taken over.
    expect(before.store.snapshot.order.order).toEqual(basket);
  }
  // Two starts in a row during the outage. Neither may drop the stored ids, even though both end
  // without a basket.
  for (const _visit of ['reloaded', 'started over']) {
    TestBed.resetTestingModule();
    const app = await startApp({ brand, providers: [restart] });
    expect(app.store.snapshot.order.order).toBeNull();
    await expect(startOrder(app)).rejects.toBeDefined();
  }

  // From here on the vendor answers again, and the next start has only the storage to go by.
  reach();
  TestBed.resetTestingModule();
  const app = await startApp({ brand });
  // Member and basket both return, which they could not if one of the failures had signed the
  // guest out or forgotten the id.
  expect(app.store.snapshot).toMatchObject({
    user: { user: { email } },
    order: { order: { orderID: basket.orderID, items: [{ name: 'The Brinworth' }] } },
  });
});

/** The platform loses all answers until a new basket is asked for, and that one, too, unless it is found. */
function loseAnswers({ findsNewBasket }: { findsNewBasket: boolean }): void {
  const { fetch } = globalThis;
  let isLost = true;
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (asked, init) => {
    // The request is really made before its answer is judged. A change may thus have been carried
    // out although the app hears of a 404.
    const answer = await fetch(asked, init);
    if (!isLost) return answer;
    // The request for a new basket ends the outage for what comes after it. Whether its own answer
    // still gets lost is decided below: with `findsNewBasket` it is passed on, without it this is
    // the last one to be replaced.
    isLost = !String(asked).includes('baskets/create');
    return isLost || !findsNewBasket ? notFound() : answer;
  });
}

it('adds a dish once if the platform finds the vendor again as soon as the guest hears of a failure', async () => {
  const app = await startApp();
  await startOrder(app);
  const dish = await chooseProduct(app);
  hurryTimers();
  // The vendor does take the dish at the first press, only the app doesn't learn of it.
  loseAnswers({ findsNewBasket: false });

  await expect(run(app, new AddToOrder(dish))).rejects.toMatchObject({ status: 404 });
  // Lets the work end that the failure has set off, before the guest presses again.
  await app.settled();
  await run(app, new AddToOrder(dish));

  // Quantity 1 shows that the second press found the dish already there. Had it been sent blindly,
  // there would be two.
  expect(app.store.snapshot.order.order!.items).toMatchObject([{ quantity: 1 }]);
});

it('adds the dish of who presses again before the platform finds the vendor', async () => {
  const app = await startApp();
  await startOrder(app);
  const { orderID } = app.store.snapshot.order.order!;
  const dish = await chooseProduct(app);
  hurryTimers();
  // The dish, three reads of the basket, and the first read of the second press.
  await answerNext({ call: `/baskets/${orderID}`, status: 404, body: {}, count: 5 });
  // The attempt at a new basket fails in the same way, so the app has no sign that the vendor can
  // be reached and must not give up the old basket.
  await answerNext({ call: 'baskets/create', status: 404, body: {} });

  await expect(run(app, new AddToOrder(dish))).rejects.toMatchObject({ status: 404 });
  // The opposite of the test before: here the dish did not arrive, so the second press has to add
  // it.
  await run(app, new AddToOrder(dish));

  expect(app.store.snapshot.order.order!.items).toMatchObject([{ quantity: 1 }]);
});

it.each([
  ['gives a tip', new AddTip(2), 200],
  ['goes to another restaurant', new SetOrCreateOrder(oldMarket, HandoffType.pickup), 0],
])('keeps the full basket of who %s as the platform finds the vendor again', async (...row) => {
  const [, change, tipCents] = row;
  const app = await startApp();
  await startOrder(app);
  const { orderID, items, totalCents } = await addProduct(app);
  hurryTimers();
  // The hardest case to tell apart: the old basket can't be found, but a new one can be had right
  // afterwards, which looks as if the old one had expired.
  loseAnswers({ findsNewBasket: true });

  const isMade = await run(app, change).then(
    () => true,
    () => false,
  );
  // The tip is expected to succeed and the move to fail. `tipCents` serves for both: 200 means
  // made, 0 means not made.
  expect(isMade).toBe(tipCents > 0);
  // The basket is the same either way. With the tip its total is 200 cents higher, after the
  // failed move it is unchanged.
  const kept = { orderID, items, totalCents: totalCents + tipCents };
  expect(app.store.snapshot.order.order).toMatchObject(kept);
  // Shows that the basket can still be changed. The new tip replaces the earlier one: the total is
  // 300 above the first one, not 500.
  expect((await run(app, new AddTip(3))).order.order).toMatchObject({
    orderID,
    totalCents: totalCents + 300,
  });
});

it('keeps the full basket while only the ways to pay can’t be read', async () => {
  const app = await startApp();
  await startOrder(app);
  const basket = await addProduct(app);
  hurryTimers();
  // Refuses only what lies below the basket's address. The basket itself can still be read, so it
  // isn't lost.
  await answerNext({ call: `${basket.orderID}/billingschemes`, status: 404, body: {}, count: 999 });

  await expect(run(app, new SetHandoffType(HandoffType.curbside))).rejects.toBeDefined();
  // The handoff that was asked for must not show either, as the action has failed.
  expect(app.store.snapshot.order.order).toEqual(basket);
});

it('begins at another restaurant once a forgotten basket turns out to be placed', async () => {
  const app = await startApp();
  await startOrder(app);
  const old = await addProduct(app);
  await placeElsewhere(app, old);
  hurryTimers();
  // The basket is gone, but the order under the same id can still be looked up, and that is how
  // the app learns that it was placed.
  await answerNext({ call: `/baskets/${old.orderID}`, status: 404, body: {}, count: 999 });
  const begin = () => run(app, new SetOrCreateOrder(oldMarket, HandoffType.pickup));

  // The first press only tells the guest about the placed order. A new basket at the other
  // restaurant would hide that news.
  await expect(begin()).rejects.toThrow('already been placed');
  expect((await begin()).order.order).toMatchObject({ location: { locationID: oldMarket }, items: [] });
});

it('never calls an unpaid order placed, however long the platform loses it', async () => {
  const app = await startApp({ brand: 'brinworth-novadine' });
  hurryTimers();
  // The number of lost answers grows from 10 to 19, so the vendor comes back at a different step
  // of the search each time. A single number would test just one of these moments.
  for (let count = 10; count < 20; count++) {
    await startOrder(app);
    const { orderID } = await addProduct(app);
    await answerNext({ call: `/${orderID}`, status: 404, body: {}, count });
    // The tip may succeed or fail here. What counts is that the unpaid order isn't taken for a
    // placed one.
    await run(app, new AddTip(2)).catch(() => {});
    expect(app.store.snapshot.order.previousOrder).toBeNull();
  }
});

it('calls no placed order expired if the platform finds the vendor again just for a new basket', async () => {
  const app = await startApp();
  await startOrder(app);
  const basket = await addProduct(app);
  await placeElsewhere(app, basket);
  hurryTimers();
  // Hides the placed order as well, until a new basket is asked for. Being able to start one
  // proves that the vendor is back, but not that the old order has expired, so it has to be looked
  // up once more.
  loseAnswers({ findsNewBasket: true });

  await expect(run(app, new AddTip(2))).rejects.toThrow('already been placed');

  // The receipt opens on its own schedule and may come after the action has failed, so the address
  // is polled.
  await vi.waitFor(() => expect(app.inject(Router).url).toBe(confirmationOf(basket)));
  expect(app.store.snapshot.order.order).toBeNull();
});

it('shows the guest an order that was placed without their knowing', async () => {
  const app = await startApp();
  await startOrder(app);
  const basket = await addProduct(app);
  await placeElsewhere(app, basket);
  hurryTimers();
  // The platform loses the vendor for a moment.
  await answerNext({ call: `orders/${basket.orderID}`, status: 404, body: {} });

  await expect(run(app, new AddTip(2))).rejects.toThrow('already been placed');

  // The receipt needs the order itself, so it is kept as the previous one with the total that was
  // paid.
  expect(app.store.snapshot.order.previousOrder).toMatchObject({ totalCents: basket.totalCents });
  await vi.waitFor(() => expect(app.inject(Router).url).toBe(confirmationOf(basket)));
});

it('leads the host of a group to the order that they have placed on another device', async () => {
  const app = await startApp();
  await run(app, new SignIn('ana+host@example.com', 'sample-password'));
  await app.settled();
  await startOrder(app);
  const basket = await addProduct(app);
  await run(app, new StartGroupOrder('', [], inAnHour(), 'Ana Lee'));
  // Placed after the group has started, so the basket is the group's when it closes.
  await placeElsewhere(app, basket);

  await expect(run(app, new AddTip(2))).rejects.toThrow('already been placed');

  // The group ends with its order. If it stayed, the host would be in a group without a basket.
  expect(app.store.snapshot.order).toMatchObject({ order: null, groupOrder: null });
  await vi.waitFor(() => expect(app.inject(Router).url).toBe(confirmationOf(basket)));
});

it('tells a friend at once that the host has placed the group’s order', async () => {
  const { app } = await joinAnasOrder();
  // The friend's app isn't told, and still shows the basket as open when the dish is added.
  await placeElsewhere(app, app.store.snapshot.order.order!);
  await expect(addProduct(app, 'Garden Burger', 'Ben #12')).rejects.toThrow();
  // The failed dish has to make the app read the group again, which then shows that it is closed.
  await vi.waitFor(() => expect(app.store.snapshot.order.groupOrder?.groupOrderIsOpen).toBe(false));
});

it.each<[string, object, string?]>([
  ['looks at the menu', new UpdateToMostCurrentBasket(null)],
  ['presses another handoff', new SetOrCreateOrder(riverside, HandoffType.curbside)],
  ['goes to another restaurant', new SetOrCreateOrder(oldMarket, HandoffType.pickup), 'leave it first'],
])('is in the group again who has reloaded in an outage and then %s', async (_what, action, refusal) => {
  const { app: before } = await joinAnasOrder();
  const { orderID } = before.store.snapshot.order.order!;
  hurryTimers();
  // The outage begins before the reload, so the new app can read neither basket nor group while it
  // starts.
  const reach = loseVendors();
  TestBed.resetTestingModule();
  const app = await startApp();
  // Not being able to read them is no reason to forget them: the steps after the outage depend on
  // the stored ids.
  expect(app.store.snapshot.order.order).toBeNull();
  reach();

  // Undefined for success, the text of the failure otherwise.
  const outcome = await run(app, action).then(() => undefined, failureText);

  // Without a refusal in the row this expects undefined, so the first two actions have to succeed.
  expect(outcome).toEqual(refusal && expect.stringContaining(refusal));
  // The handoff is still pickup, also after the friend has pressed curbside: the press brings back
  // the group's basket but doesn't change it. Going to another restaurant doesn't take the friend
  // out of the group either.
  expect(app.store.snapshot.order).toMatchObject({
    order: { orderID, handoffType: HandoffType.pickup },
    groupOrder: { role: 'member', order: { orderID } },
  });
});

it('never calls an order expired that may have been placed', async () => {
  const app = await startApp();
  await startOrder(app);
  const basket = await addProduct(app);
  await placeElsewhere(app, basket);
  // The search for the order is put off, and the basket can't be read either. Neither tells what
  // has become of it, so the app may not say that it has expired.
  await answerNext({ call: `orders/${basket.orderID}`, status: 429 });
  await answerNext({ call: `GET .*baskets/${basket.orderID}$`, status: 400 });

  // Without knowledge of its own the app passes on the vendor's words.
  await expect(run(app, new AddTip(2))).rejects.toMatchObject({
    error: { message: 'This order has already been placed.' },
  });
  // Nothing is held back any more, so the order is found, and the message is now the app's own.
  await expect(run(app, new AddTip(2))).rejects.toThrow('Your order has already been placed.');
});

/** Drops the answer to the payment. */
@Injectable({ providedIn: 'root' })
class SilentBackend implements HttpBackend {
  /**
   * Asked for by its class. Under the `HttpBackend` token the tests provide this very class, which
   * would then wait for itself.
   */
  private readonly backend = inject(FetchBackend);
  /**
   * Tells a test when it may leave the page. If the payment is slow, it only means that the app
   * has asked for it.
   */
  isPaid = false;
  /** The payment takes longer than the app waits for it. */
  isSlow = false;

  handle(request: HttpRequest<unknown>) {
    const answer = this.backend.handle(request);
    // Only the payment is held back. Everything else is answered as usual.
    if (!request.url.endsWith('/submit')) return answer;
    // The request is never subscribed to, so it isn't sent, and the vendor still has an unpaid
    // basket. That is what a reload finds while a payment is under way.
    if (this.isSlow) {
      this.isPaid = true;
      return NEVER;
    }
    // Here the payment is really made. Its answer is swallowed, `isPaid` is set when the request
    // has ended, and NEVER keeps the app waiting as if nothing had come back.
    return concat(
      answer.pipe(
        ignoreElements(),
        finalize(() => (this.isPaid = true)),
      ),
      NEVER,
    );
  }
}

/** Leaves the page before the payment is answered. */
async function payWithoutAnswer(): Promise<Order> {
  // `useExisting` makes the token and the class share one instance, so the `isPaid` that is read
  // below belongs to the backend that handles the requests.
  const app = await startApp({ providers: [{ provide: HttpBackend, useExisting: SilentBackend }] });
  await startOrder(app);
  const basket = await addProduct(app);
  // Not awaited, because it never ends.
  placeOrder(app);
  // Leaving any earlier could cut off the payment before the vendor has taken it.
  await vi.waitUntil(() => app.inject(SilentBackend).isPaid);
  TestBed.resetTestingModule();
  return basket;
}

it.each([
  ['still has the basket', 0],
  ['has no basket any more', 9],
])('leads from a reload during the payment to the placed order, when the vendor %s', async (_case, count) => {
  const basket = await payWithoutAnswer();
  // A count of 0 leaves the vendor alone. With 9 it says for every repeated read that the basket
  // is gone, so the order has to be found without it.
  if (count) await answerNext({ call: `GET .*baskets/${basket.orderID}$`, status: 410, count });
  const goOn = holdUp(/baskets/);
  // Not awaited yet: the start depends on the basket, which is held up until `goOn`.
  const starting = startApp();
  await untilAsked(/baskets/);
  // Checked while the answer is still held, since the message disappears once the order is found.
  expect(toasts()).toEqual(['We are looking up your order.']);
  goOn();
  const app = await starting;

  await vi.waitFor(() => expect(app.inject(Router).url).toBe(confirmationOf(basket)));
  expect(toasts()).toEqual([]);
  expect(app.store.snapshot.order).toMatchObject({
    order: null,
    previousOrder: { totalCents: basket.totalCents },
  });
});

it('opens the receipt again if the guest opens another page while it loads, but not once it is shown', async () => {
  const basket = await payWithoutAnswer();
  const starting = startApp();
  // Taken while the app is still starting, so that the listener hears even the first navigation.
  const router = TestBed.inject(Router);
  const ways: string[] = [];
  router.events.subscribe((event) => {
    if (!(event instanceof NavigationStart)) return;
    ways.push(event.url);
    // Interrupts only the first navigation, the one to the receipt. Without the condition each
    // navigation would lead to another.
    if (ways.length === 1) router.navigateByUrl('/privacy-policy');
  });
  await starting;
  const receipt = confirmationOf(basket);
  await vi.waitFor(() => expect(router.url).toBe(receipt));
  // The receipt is asked for, given up for the other page, and asked for again, and that is all.
  expect(ways).toEqual([receipt, '/privacy-policy', receipt]);

  // Once the guest has seen the receipt, they may leave it and aren't brought back.
  await router.navigateByUrl('/privacy-policy');
  expect(router.url).toBe('/privacy-policy');
});

it.each(['/menu', '/checkout/details'])(
  'leads who waits at %s for a basket to the receipt if that turns out to be placed, and asks nothing there',
  async (path) => {
    const basket = await payWithoutAnswer();
    const goOn = holdUp(/baskets/);
    const starting = startApp({ path });
    // Opens the page while the basket is still being looked up, so its guard or view has to wait,
    // too.
    const opening = RouterTestingHarness.create(path);
    await untilAsked(/baskets/);
    const goOnWithout = vi.fn();
    // The guest presses something that needs the basket before it is known. The callback stands
    // for going on without one.
    const pressed = TestBed.inject(RestoredBasketService).goOnWith(goOnWithout);
    goOn();

    const app = await starting;
    // Both have to end. The press must not wait for ever just because its callback is passed over.
    await Promise.all([opening, pressed]);
    await vi.waitFor(() => expect(app.inject(Router).url).toBe(confirmationOf(basket)));
    expect(goOnWithout).not.toHaveBeenCalled();
  },
);

it('still leads to the placed order if the platform can’t reach the vendor at the first reload', async () => {
  const basket = await payWithoutAnswer();
  hurryTimers();
  const reach = loseVendors();
  await startApp();
  // During the outage the app can't tell whether the payment went through, so it warns against
  // paying twice.
  expect(toasts()).toEqual([expect.stringContaining('Please check your e-mail for a confirmation')]);

  reach();
  // The basket can't be read any more, so the second reload must still know by itself that a
  // payment was under way. The first one may not have cleared that.
  await answerNext({ call: `GET .*baskets/${basket.orderID}$`, status: 410, count: 9 });
  TestBed.resetTestingModule();
  const app = await startApp();
  await vi.waitFor(() => expect(app.inject(Router).url).toBe(confirmationOf(basket)));
});

/**
 * Runs while the injector is being created, so the analytics are ready before the start finds the
 * placed order and reports it.
 */
const tagManager = provideEnvironmentInitializer(() =>
  inject(AnalyticsService).initializeAnalytics({ gtm_key: 'GTM-1' } as MainSettings),
);

it('tells the tag manager of the purchase after a reload during the payment, and no other tab repeats it', async () => {
  const records: { event?: string }[] = [];
  // The list that the tag manager reads. With an array of its own the test can look up what was
  // reported.
  vi.stubGlobal('dataLayer', records);
  const purchases = () => records.filter(({ event }) => event === 'purchase');
  // The first app has no tag manager, so the purchase isn't reported before the reload.
  const before = await startApp({ providers: [{ provide: HttpBackend, useExisting: SilentBackend }] });
  await startOrder(before);
  await addProduct(before);
  placeOrder(before);
  await vi.waitUntil(() => before.inject(SilentBackend).isPaid);
  // Taken before the reload, when the payment is still unanswered. A duplicated tab gets such a
  // copy of the session storage.
  const copy = { ...sessionStorage };

  for (const _tab of ['reloaded', 'duplicated']) {
    TestBed.resetTestingModule();
    // Takes the session storage back to that moment. The second tab can't learn from it that the
    // purchase was already reported, so this must be remembered where both tabs see it.
    Object.assign(sessionStorage, copy);
    const app = await startApp({ providers: [tagManager] });
    await vi.waitFor(() => expect(app.inject(Router).url).toContain('confirmation'));
    // Counts over both rounds: the reloaded tab reports the purchase, and the duplicated one must
    // leave it at that.
    await vi.waitFor(() => expect(purchases()).toHaveLength(1));
  }
});

it('warns after a reload during a payment of which nothing is known yet', async () => {
  const before = await startApp({ providers: [{ provide: HttpBackend, useExisting: SilentBackend }] });
  await startOrder(before);
  const basket = await addProduct(before);
  // Has to be set before the order is placed, because the backend looks at it when the payment is
  // sent.
  before.inject(SilentBackend).isSlow = true;
  placeOrder(before);
  await vi.waitUntil(() => before.inject(SilentBackend).isPaid);

  TestBed.resetTestingModule();
  hurryTimers();
  const app = await startApp();

  // The vendor doesn't know of a payment, so the basket is still open and is shown again.
  expect(app.store.snapshot.order.order).toMatchObject({ orderID: basket.orderID });
  // An open basket doesn't prove that no payment is on its way, hence the warning before a second
  // attempt.
  expect(app.inject(ToastService).toasts()).toMatchObject([
    {
      textOrTpl: expect.stringContaining('Please check your e-mail for a confirmation before you try again.'),
    },
  ]);
});

it.each([
  ['begun a new one', (app: TestApp) => startOrder(app)],
  ['ordered something again', (app: TestApp, past: Order) => run(app, new ReorderPastOrder(past))],
])('looks for no order whose payment got no answer once the guest has %s', async (_case, begin) => {
  const before = await startApp();
  await run(before, new SignIn('ana+unanswered@example.com', 'sample-password'));
  await startOrder(before);
  await addProduct(before);
  // A placed order that can be ordered again. Only the second row uses it.
  const past = await placeOrder(before);
  await startOrder(before);
  // Marks the basket as one whose payment was sent but not answered, without going through a
  // payment.
  remembered.paidBasketID.set((await addProduct(before)).orderID);
  // Either way of beginning must remove that mark, since the guest has turned to another order.
  await begin(before, past);

  TestBed.resetTestingModule();
  const goOn = holdUp(/baskets/);
  const starting = startApp();
  await untilAsked(/baskets/);
  // Checked at the moment when a search would show its message. None appears, so the start only
  // reads the new basket.
  expect(toasts()).toEqual([]);
  goOn();
  await starting;
});
