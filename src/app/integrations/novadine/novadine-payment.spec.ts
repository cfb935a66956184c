/*
 * Places orders through the whole app, or through its provider service, and checks what the guest
 * gets and how often a card is charged. A test fills a basket, then overrides chosen answers at
 * the back end, in `fetch` or on the API service, and presses pay one or more times. The main
 * evidence is the number of `submitOrderPaymentUsingNewCard` calls, so that spy has to be in place
 * before the order is sent. Notes about payments and the registered guest are kept outside
 * Angular's injector, which lets tests carry them from one press, tab or page to the next.
 */
import { TestBed } from '@angular/core/testing';
import { AddTip, InitializeOrder, RedeemReward, SetPreviousOrder } from '@app/actions/order.actions';
import { HandoffType } from '@app/records/handoff-type';
import { Order } from '@app/records/order';
import {
  LogOut,
  SaveCardAsDefault,
  SetPastOrders,
  SetRewards,
  SetSavedCards,
  SignIn,
} from '@app/actions/user.actions';
import { answerNext } from '@testing/answer-next';
import { holdUp } from '@testing/hold-up';
import {
  addProduct,
  home,
  placeOrder,
  riverside,
  run,
  savedCard,
  startOrder,
  typedCard,
} from '@testing/orders';
import { TestApp, startApp } from '@testing/start-app';
import { meanwhile } from '@testing/tell-backend';
import { hurryClock, hurryTimers } from '@testing/timers';
import { firstValueFrom as answerOf, delay, from, switchMap } from 'rxjs';
import { NovadineAPIService } from './novadine-api.service';
import { pendingPayments } from './novadine-pending-payments';
import { NovadineProviderService } from './novadine-provider.service';

const { pickup, curbside, delivery, driveThru } = HandoffType;
/**
 * Differs from `typedCard` in its number alone. The e-mail address stays the same, so a later
 * press with `typedCard` comes from the guest who is already remembered.
 */
const declinedCard = { ...typedCard, cardNumber: '4000000000000002' };

async function fillBasket(isMember = false): Promise<{ app: TestApp; basket: Order }> {
  const app = await startApp({ brand: 'brinworth-novadine' });
  if (isMember) await run(app, new SignIn('ana@example.com', 'sample-password'));
  await app.settled();
  // Both calls come after sign-in has settled and before the order starts. The payment is followed
  // with a pause of 1000 ms between looks for up to thirty seconds, so the tests below depend on
  // how timers and clock run.
  hurryTimers();
  hurryClock();
  await startOrder(app);
  return { app, basket: await addProduct(app) };
}

it.each([
  ['pickup', pickup, undefined],
  ['curbside', curbside, undefined],
  ['drive-thru', driveThru, undefined],
  ['delivery', delivery, { ...home, state: 'Ohio' }],
])('takes a guest from nothing to a placed order: %s', async (_case, handoffType, address) => {
  const app = await startApp({ brand: 'brinworth-novadine' });
  expect(await startOrder(app, { handoffType, address })).toMatchObject({ handoffType, isASAP: true });
  const { totalCents } = await addProduct(app);

  const placed = await placeOrder(app);

  const items = [{ name: 'The Brinworth', quantity: 1 }];
  expect(placed).toMatchObject({ handoffType, totalCents, items, balanceCents: 0 });
  const { subTotalCents, taxCents, deliveryFee } = placed;
  // Orders that aren't delivered may have no fee, which then counts as 0.
  expect(subTotalCents + taxCents + (deliveryFee?.feeCents ?? 0)).toBe(totalCents);
  // For the three cases without an address both sides are undefined, so this also checks that no
  // delivery address turns up.
  expect(placed.deliveryAddress?.address1).toBe(address?.address1);
});

it('keeps the time of an order that costs nothing', async () => {
  const app = await startApp({ brand: 'brinworth-novadine' });
  await run(app, new SignIn('ana@example.com', 'sample-password'));
  await app.settled();
  await startOrder(app);
  await addProduct(app, 'Skillet Cornbread');
  const { user } = await run(app, new SetRewards(app.store.snapshot.user.user!.userID, riverside));
  // The reward is for the one product in the basket, so the total drops to 0. Such an order has no
  // open balance even before it is sent.
  await run(app, new RedeemReward(user.rewards!.find(({ name }) => name === 'Free Skillet Cornbread')!));
  const { orderID, orderReadyTimestamp, totalCents } = await placeOrder(app);
  expect(totalCents).toBe(0);
  // Reads the order again by its id, to compare its time with the one the guest was shown on
  // placing it.
  const { order } = await run(app, new SetPreviousOrder(orderID));
  expect(order.previousOrder!.orderReadyTimestamp).toEqual(orderReadyTimestamp);
});

it('shows members their new order among the old ones', async () => {
  const { app, basket } = await fillBasket(true);
  await run(app, new SetPastOrders());
  await placeOrder(app, { ...savedCard, cvv: '123' });

  const { orderID, totalCents } = basket;
  // The order is confirmed after five seconds even if saving it to the history takes longer, so
  // the history may lag behind and is asked for repeatedly.
  await vi.waitFor(async () => {
    const { user } = await run(app, new SetPastOrders());
    expect(user.pastOrders).toHaveLength(3);
    expect(user.pastOrders![0]).toMatchObject({ orderID, totalCents });
  });

  await run(app, new LogOut());
  await app.settled();
  expect(app.store.snapshot.user).toMatchObject({ user: { isGuest: true }, pastOrders: null });
});

// Before a member's payment is sent, `expectMember` compares NovaDine's customer id with the one
// in the store. It asks a second time after a second, so one wrong answer changes nothing, and two
// are needed for a failure.
describe('a member whose session may have ended', () => {
  const ownCard = { ...savedCard, cvv: '123' };

  it.each([
    ['typed', typedCard],
    ['saved', ownCard],
  ])('signs in again before anything is charged, and the order is still hers: %s card', async (_, card) => {
    const { app, basket } = await fillBasket(true);
    const payments = vi.spyOn(app.inject(NovadineAPIService), 'submitOrderPaymentUsingNewCard');
    // Ends the session at the back end alone. The app still takes her for signed in until it asks
    // who the customer is.
    await meanwhile('end-sessions', { brand: 'brinworth-novadine' });
    await expect(placeOrder(app, card)).rejects.toThrow(/sign in again\. Your order is still here\.$/);
    await app.settled();
    expect(payments).not.toHaveBeenCalled();
    expect(app.store.snapshot.user.user).toMatchObject({ isGuest: true });

    await run(app, new SignIn('ana@example.com', 'sample-password'));
    await app.settled();
    // Noted after the second sign-in and before the payment. More points afterwards show that the
    // payment was credited to her, not to a stranger.
    const { points } = app.store.snapshot.user.rewardPoints!;
    expect(await placeOrder(app, card)).toMatchObject({ orderID: basket.orderID });
    await vi.waitFor(() => expect(app.store.snapshot.user.rewardPoints!.points).toBeGreaterThan(points!));
  });

  // The empty body has no customer id, which counts as a "no", but the second request gets the
  // usual answer and the order is placed. A count of 2 uses up the first request and its retry, so
  // the order fails, yet an unreachable vendor is no proof that the session has ended.
  it.each([
    ['says so only once', { status: 200, body: {} }, true],
    ['can’t be reached', { status: 404, count: 2 }, false],
    ['is down', { status: 503, count: 2 }, false],
  ])('stays signed in if NovaDine %s', async (_, answer, isPlaced) => {
    const { app } = await fillBasket(true);
    await answerNext({ call: 'GET .*/customers/me', ...answer });
    // Turns the result into true or false, so that one table can hold placed and failed orders.
    expect(await placeOrder(app, ownCard).then(Boolean, () => false)).toBe(isPlaced);
    await app.settled();
    expect(app.store.snapshot.user.user).toMatchObject({ isGuest: false });
  });

  it('pays nothing for whoever has signed in in another tab', async () => {
    const { app } = await fillBasket(true);
    // NovaDine names another customer both times. Without the comparison of ids, the payment would
    // go to the account with id 7.
    await answerNext({ call: 'GET .*/customers/me', status: 200, body: { customer_id: 7 }, count: 2 });
    await expect(placeOrder(app)).rejects.toThrow('Please sign in again.');
  });
});

it("tells the restaurant the table of a member's saved card, and keeps the tip", async () => {
  const { app } = await fillBasket(true);
  // The table has to be stored before the order is placed, since it is sent to NovaDine just
  // before the payment methods are fetched.
  sessionStorage.setItem('tablenumber', '5');
  await run(app, new AddTip(2));
  expect(await placeOrder(app, { ...savedCard, cvv: '123' })).toMatchObject({
    specialInstructions: 'Table: 5',
    tipCents: 200,
  });
});

it('keeps the default card, which NovaDine does not know', async () => {
  const { app } = await fillBasket(true);
  const { userID } = app.store.snapshot.user.user!;
  const [, second] = (await run(app, new SetSavedCards(userID, true))).user.savedCards!;

  const { user } = await run(app, new SaveCardAsDefault(second));
  expect(user.savedCards!.map(({ isDefault }) => isDefault)).toEqual([false, true, false]);
});

it('lets a guest whose card was declined pay with another one', async () => {
  const { app, basket } = await fillBasket();
  const registration = vi.spyOn(app.inject(NovadineAPIService), 'registerNewCustomer');
  await expect(placeOrder(app, declinedCard)).rejects.toThrow('This transaction has been declined.');
  // A refused card must leave the basket as the current order, or the guest would have nothing
  // left to pay for.
  expect(app.store.snapshot.order).toMatchObject({ order: { orderID: basket.orderID }, previousOrder: null });

  expect(await placeOrder(app)).toMatchObject({ totalCents: basket.totalCents });
  // The first press stored the customer's id with the e-mail address, so the second press skips
  // the registration.
  expect(registration).toHaveBeenCalledTimes(1);
});

/** NovaDine does as asked, but the app gets this answer. Applies to the first such request, and resolves with it. */
function replaceAnswer(address: RegExp, answer: () => Promise<Response>): Promise<void> {
  // Taken when the function is called, so a `fetch` that is already replaced stays in use
  // underneath.
  const { fetch } = globalThis;
  return new Promise((resolve) => {
    const spy = vi.spyOn(globalThis, 'fetch').mockImplementation(async (asked, init) => {
      // The request is carried out in full before its answer is swapped. NovaDine has therefore
      // registered the guest or taken the payment, though the app doesn't learn of it.
      const own = await fetch(asked, init);
      if (!address.test(String(asked))) return own;
      // Must come before the answer is given, so that later requests to the same address, such as
      // the next status check, get their own answers.
      spy.mockImplementation(fetch);
      resolve();
      return answer();
    });
  });
}

/**
 * Stays open for good, as for a page that ends before the answer arrives.
 */
const none = () => new Promise<never>(() => {});
/**
 * `fetch` rejects with a TypeError if the network fails, so there is no status to go by.
 */
const lost = () => Promise.reject(new TypeError('Failed to fetch'));
/** The platform's own, if it can't reach NovaDine. */
const outOfReach = () => Promise.resolve(Response.json({ error: 'Not found' }, { status: 404 }));

/** The page ends in the middle of the order, as soon as NovaDine has carried out this request. */
async function reloadDuring(address: RegExp, app: TestApp, card = typedCard): Promise<TestApp> {
  // The swap has to be in place before the order is sent. The order isn't awaited, as its answer
  // never comes; the test goes on once the request has been carried out.
  const isAsked = replaceAnswer(address, none);
  placeOrder(app, card).catch(() => {});
  await isAsked;
  // Drops the services and the store, as a reload does. What is remembered about the guest and the
  // payment isn't held by the injector and remains.
  TestBed.resetTestingModule();
  const later = await startApp({ brand: 'brinworth-novadine' });
  await run(later, new InitializeOrder(null));
  return later;
}

it('lets a guest pay whose page ended while she was being registered', async () => {
  const { app, basket } = await fillBasket();
  // The address was stored without a customer id before the request went out. The next
  // registration is refused because she is registered already, which is accepted for a remembered
  // address, and the order is paid without the id.
  const later = await reloadDuring(/registration/, app);
  expect(await placeOrder(later)).toMatchObject({ orderID: basket.orderID });
});

it('lets a guest pay who was registered while the platform couldn’t reach NovaDine', async () => {
  const { app, basket } = await fillBasket();
  replaceAnswer(/registration/, outOfReach);
  await expect(placeOrder(app)).rejects.toThrow('Cannot reach ordering server.');
  expect(await placeOrder(app)).toMatchObject({ orderID: basket.orderID });
});

/** The order's charges stay open, even once its payment is complete. */
async function fillUnsettledBasket(count = 999) {
  const { app, basket } = await fillBasket();
  const api = app.inject(NovadineAPIService);
  // Must be read before anything is paid, since this copy is what later requests for the order
  // will show.
  const unpaid = await answerOf(api.getOrderDetails(basket.orderID));
  // The `$` limits this to the order itself, so status checks and payments aren't affected. Once
  // the count is used up, the real charges show.
  await answerNext({ call: `GET .*/orders/${basket.orderID}$`, status: 200, body: unpaid, count });
  return { app, basket, payments: vi.spyOn(api, 'submitOrderPaymentUsingNewCard') };
}

const answerStatus = (body: object, count = 1, status = 200) =>
  answerNext({ call: 'GET .*/orders/payment/', status, body, count });
/**
 * A count of 0 ends an answer that was set for many requests.
 */
const answerAsUsual = () => answerStatus({}, 0);
const halfDone = { pendingPayment: { percentComplete: 40 } };
/**
 * Null is not the same as a field left out. Null may mean that the payment has ended, or not yet
 * begun; an empty status says nothing and counts as running.
 */
const nothingPending = { pendingPayment: null };

it.each<[string, object, number?]>([
  ['is still being processed', halfDone],
  ['is still being processed, about which the bank says something', { ...halfDone, errors: ['Busy'] }],
  ['may not have begun', { pendingPayment: { percentComplete: 0 } }],
  ['has an unclear status', {}],
  ['can’t be asked for', {}, 404],
  ['was asked for too often', { error: 'Too many requests.' }, 429],
  ['was asked for too often, which NovaDine itself refuses', { error: 'Too many requests.' }, 400],
])('sends no second payment while the first one %s', async (_case, answer, status) => {
  const { app, basket, payments } = await fillUnsettledBasket();
  const { orderID, totalCents } = basket;
  const novadine = app.inject(NovadineProviderService);
  // A guest waits through about thirty looks, so 99 answers last for the whole wait.
  await answerStatus(answer, 99, status);
  const pay = (card = typedCard) => answerOf(novadine.submitPayment(orderID, card, totalCents, false));

  await expect(pay()).rejects.toThrow('Your payment is still being processed.');
  await expect(answerOf(novadine.getOrderStatus(orderID))).rejects.toThrow('not been placed');

  await answerAsUsual();
  // The declined card shows that this press only follows the first payment: if it were charged,
  // the order would fail.
  expect(await pay(declinedCard)).toMatchObject({ orderID });
  expect(payments).toHaveBeenCalledTimes(1);
  expect(await answerOf(novadine.getCurrentOrder())).toBeNull();
});

// A percentage marks the payment as begun, so null right after it means paid. With null from the
// start, each look gives "unknown", and the last one, after thirty seconds, counts as paid because
// the payment was accepted with a token. A pending payment without a percentage is paid at the
// first look.
it.each<[string, [object, number?][]]>([
  ['after a percentage', [[halfDone], [nothingPending]]],
  ['from the first to the last', [[nothingPending, 99]]],
  ['and the vendor names no percentage', [[{ pendingPayment: {} }]]],
])('confirms an order whose payment is no longer pending: %s', async (_case, answers) => {
  const { app, basket, payments } = await fillUnsettledBasket();
  for (const answer of answers) await answerStatus(...answer);
  const { orderID, totalCents } = basket;
  expect(await placeOrder(app)).toMatchObject({ orderID, totalCents });
  expect(payments).toHaveBeenCalledTimes(1);
});

it('finds an order placed whose payment ends after the guest has stopped waiting', async () => {
  const { app, basket, payments } = await fillUnsettledBasket();
  await answerStatus(halfDone, 99);
  await expect(placeOrder(app)).rejects.toThrow('Your payment is still being processed.');
  // The rest of the 99 answers has to go first. The single look that follows then finds nothing
  // pending for a payment noted as begun, which confirms the order although its charges are open.
  await answerAsUsual();
  await answerStatus(nothingPending);
  const { order } = await run(app, new SetPreviousOrder(basket.orderID));
  expect(order.previousOrder).toMatchObject({ totalCents: basket.totalCents });
  expect(payments).toHaveBeenCalledTimes(1);
});

// In the first case the first tab gives up waiting. In the second it confirms the order, but keeps
// its note of the payment, because the charges don't show it yet.
it.each([
  ['the first payment is being processed', halfDone, 99],
  ['its charges are open', halfDone, 1],
])('charges nothing from a second tab with the same basket while %s', async (_case, answer, count) => {
  const { app, basket, payments } = await fillUnsettledBasket();
  await answerStatus(answer, count);
  await placeOrder(app).catch(() => {});
  await answerAsUsual();

  // A second tab has a session storage of its own, so the note of the payment must not depend on
  // it.
  sessionStorage.clear();
  const { orderID, totalCents } = basket;
  const { submitPaymentAsGuest } = app.inject(NovadineProviderService);
  // Another address leads to a new registration, but the payment is found by the order's id,
  // whoever sends it.
  const ben = { ...typedCard, emailAddress: 'ben@example.com' };
  expect(await answerOf(submitPaymentAsGuest(orderID, ben, totalCents, false))).toMatchObject({ orderID });
  expect(payments).toHaveBeenCalledTimes(1);
});

it.each([
  ['is lost', lost],
  ['comes from a platform that can’t reach NovaDine', outOfReach],
])('finds the order of a payment whose answer %s, also if the bank needs long', async (_case, answer) => {
  // Without an answer there is no token, so the order's charges are the one sign of the payment.
  // They stay open for 15 requests, which is within the thirty seconds of waiting.
  const { app, basket, payments } = await fillUnsettledBasket(15);
  replaceAnswer(/\/payment$/, answer);
  expect(await placeOrder(app)).toMatchObject({ orderID: basket.orderID });
  expect(payments).toHaveBeenCalledTimes(1);
});

it.each([
  ['', {}],
  [', with what an earlier release has noted', { token: '', processorID: '' }],
])(
  'pays once if the page is reloaded before NovaDine answers, and the bank is slow%s',
  async (_case, old) => {
    const { app, basket } = await fillUnsettledBasket(20);
    const later = await reloadDuring(/\/payment$/, app);
    const noted = pendingPayments.of(basket.orderID)!;
    // An earlier release would wait for ever for one without a real token.
    expect(noted).not.toHaveProperty('token');
    pendingPayments.keep({ ...noted, ...old });
    // Watches the service of the reloaded page, so the payment sent before the reload isn't
    // counted.
    const payments = vi.spyOn(later.inject(NovadineAPIService), 'submitOrderPaymentUsingNewCard');
    expect(await placeOrder(later)).toMatchObject({ orderID: basket.orderID });
    expect(payments).not.toHaveBeenCalled();
  },
);

it('pays with the next press if the payment has not reached NovaDine', async () => {
  const { app, basket } = await fillBasket();
  // The order stays unpaid through the whole wait, so the 404 is passed on to the guest. The note
  // remains, and the next press follows it, finds nothing and sends a new payment.
  await answerNext({ call: 'POST .*/payment$', status: 404, body: {} });
  await expect(placeOrder(app)).rejects.toThrow('Cannot reach ordering server.');
  expect(await placeOrder(app)).toMatchObject({ orderID: basket.orderID });
});

it('charges the next card if the first one is declined while the page is reloaded', async () => {
  const { app, basket } = await fillBasket();
  const later = await reloadDuring(/orders\/payment\//, app, declinedCard);
  // The refusal belongs to the card from before the reload. It isn't shown to the guest: the same
  // press goes on to charge the new card.
  expect(await placeOrder(later)).toMatchObject({ orderID: basket.orderID });
});

/** Sent so long ago that NovaDine may have forgotten it. */
const old = { token: 'old', processorID: 2, sentAt: 0 };
/**
 * Names the old token, so the status of a payment sent afterwards is answered as usual.
 */
const askedForOld = 'GET .*/orders/payment/old';

it.each([
  ['says so', 0, 'There is no such payment.'],
  ['only answers 404', 99, 'Cannot reach ordering server.'],
])('lets a guest pay anew once NovaDine has forgotten the first payment, and %s', async (_, count, text) => {
  const { app, basket } = await fillBasket();
  pendingPayments.keep({ ...old, orderID: basket.orderID });
  await answerNext({ call: askedForOld, status: 404, body: {}, count });
  // The first press ends with the reason and forgets the old payment, but charges nothing. The new
  // payment goes out with the second press.
  await expect(placeOrder(app)).rejects.toThrow(text);
  expect(await placeOrder(app)).toMatchObject({ orderID: basket.orderID });
});

// A single 404 doesn't end the wait, as later looks can still find the payment. In the second case
// the percentage renews the time of the note, so the payment no longer counts as old and the 404s
// that follow mean "running".
it.each([
  ['for a moment', { status: 404, body: {} }, { status: 200, body: halfDone, count: 99 }],
  ['from then on', { status: 200, body: halfDone }, { status: 404, body: {}, count: 99 }],
])('sends no second payment if NovaDine is out of reach %s while the bank needs minutes', async (...row) => {
  const [, ...answers] = row;
  const { app, basket, payments } = await fillUnsettledBasket();
  pendingPayments.keep({ ...old, orderID: basket.orderID });
  for (const answer of answers) await answerNext({ call: askedForOld, ...answer });
  await expect(placeOrder(app)).rejects.toThrow('Your payment is still being processed.');
  await answerNext({ call: askedForOld, count: 0 });
  await answerNext({ call: askedForOld, status: 200, body: nothingPending });
  expect(await placeOrder(app)).toMatchObject({ orderID: basket.orderID });
  expect(payments).not.toHaveBeenCalled();
});

// The reason is the second entry, or else the first, provided it is text. Neither 5 nor an object
// is, so the general message appears. A string that isn't in a list is used as it is.
it.each<[string, unknown, string]>([
  ['no reason in words', [5, { code: 51 }], 'Your payment was refused.'],
  ['its reason alone', 'This card has expired.', 'This card has expired.'],
])('lets a guest pay with another card if the bank gives %s', async (_case, errors, text) => {
  const { app, payments } = await fillUnsettledBasket();
  // The errors are read before the null, which would otherwise look like a payment that may have
  // ended.
  await answerStatus({ pendingPayment: null, errors });
  await expect(placeOrder(app, declinedCard)).rejects.toThrow(text);
  await placeOrder(app);
  expect(payments).toHaveBeenCalledTimes(2);
});

it('still follows the payment of another tab once its own is declined', async () => {
  const { app, basket } = await fillUnsettledBasket();
  const next = { orderID: basket.orderID, token: 'next', processorID: 2 };
  replaceAnswer(/orders\/payment\//, async () => {
    // Stored while the app still waits for the status of its own payment. Forgetting the declined
    // one must then leave this newer note alone.
    pendingPayments.keep(next);
    return Response.json({ pendingPayment: null, errors: ['Declined'] });
  });
  await expect(placeOrder(app, declinedCard)).rejects.toThrow('Declined');
  expect(pendingPayments.of(basket.orderID)).toEqual(next);
});

it('keeps a guest waiting for half a minute, however slow the answers are', async () => {
  const { app, basket } = await fillUnsettledBasket();
  await answerStatus(halfDone, 99);
  const api = app.inject(NovadineAPIService);
  const check = api.checkPaymentStatus;
  // With a second for the answer and a second of pause, a look takes two, so about 15 fit into the
  // thirty seconds. Counting looks instead of time would keep the guest waiting for a minute.
  const looks = vi
    .spyOn(api, 'checkPaymentStatus')
    .mockImplementation((...payment) => check(...payment).pipe(delay(1000)));
  const { submitPayment } = app.inject(NovadineProviderService);
  const payment$ = submitPayment(basket.orderID, typedCard, basket.totalCents, false);
  await expect(answerOf(payment$)).rejects.toThrow('Your payment is still being processed.');
  // With answers at once, there are thirty.
  expect(looks.mock.calls.length).toBeLessThan(20);
});

it('confirms no order whose card is declined if the phone was locked, or its clock corrected, meanwhile', async () => {
  const { app } = await fillUnsettledBasket();
  replaceAnswer(/orders\/payment\//, async () => {
    // Both clocks jump by up to an hour during the first look. That look began before the time was
    // over, so its "nothing pending" proves nothing. One more look begins after the end and finds
    // the refusal.
    vi.setSystemTime(Date.now() + 3_600_000);
    vi.spyOn(performance, 'now').mockReturnValue(3_600_000);
    return Response.json(nothingPending);
  });
  await expect(placeOrder(app, declinedCard)).rejects.toThrow('This transaction has been declined.');
});

it('confirms no order whose card is declined after a moment in which nothing was pending', async () => {
  const { app, payments } = await fillUnsettledBasket();
  // Three looks find nothing pending, but no percentage has been seen, so they don't count as
  // paid. The fourth gets the real status with the refusal.
  await answerStatus(nothingPending, 3);
  await expect(placeOrder(app, declinedCard)).rejects.toThrow('This transaction has been declined.');
  await placeOrder(app);
  expect(payments).toHaveBeenCalledTimes(2);
});

it('confirms a paid order without waiting long for its place in the history', async () => {
  const { app, basket } = await fillBasket();
  // Holds back the request that saves the order to the history. `finish` waits five seconds for it
  // at most, and then confirms the order without it.
  const release = holdUp(/saved-orders/);
  expect(await placeOrder(app)).toMatchObject({ orderID: basket.orderID });
  release();
});

it('reports no failure once the money has moved', async () => {
  const { app, basket } = await fillBasket();
  const api = app.inject(NovadineAPIService);
  const check = api.checkPaymentStatus;
  vi.spyOn(api, 'checkPaymentStatus').mockImplementation((...payment) =>
    from(answerNext({ call: 'orders(/\\d+)?$', count: 9 })).pipe(switchMap(() => check(...payment))),
  );

  expect(await placeOrder(app)).toMatchObject({ orderID: basket.orderID, totalCents: basket.totalCents });
});
