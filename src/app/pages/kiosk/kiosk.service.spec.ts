/*
 * Checks what a kiosk does with the last guest's membership, order and money when it starts over
 * or forgets the guest. Most tests bring the app into a bad moment, such as a lost answer or a
 * reload, then call the service. They compare three things afterwards: the sales still owed, the
 * money in the sample pad's till, and the toasts. Returning money goes on in the background, so
 * those results are waited for.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { CardTerminalService } from '@app/core/providers/card-terminal.service';
import { ToastService } from '@app/core/messages/toast.service';
import { remembered } from '@app/core/storage/remembered';
import { Order } from '@app/records/order';
import { PinPadProvider } from '@app/records/providers/pin-pad-provider';
import { SignIn } from '@app/actions/user.actions';
import { answerNext } from '@testing/answer-next';
import { holdUp, untilAsked } from '@testing/hold-up';
import { inTrouble } from '@testing/in-trouble';
import { addProduct, cash, paidAtKiosk, placeOrder, run, startOrder } from '@testing/orders';
import { choosePinPad, pressAtPad, readPad, samplePinPad } from '@testing/pin-pad';
import { startApp } from '@testing/start-app';
import { hurryTimers } from '@testing/timers';
import { toasts } from '@testing/toasts';
import { NEVER, firstValueFrom, materialize, switchMap } from 'rxjs';
import { KioskSaleService } from './kiosk-sale.service';
import { KioskService } from './kiosk.service';
import { PaidSale } from '@app/records/paid-sale';
import { paidSales } from './paid-sales';

const kiosk = '/?mode=kiosk&location=101&kiosknumber=1';

it.each([
  ['signs out who signed in at the kiosk, also after it lost its power', kiosk, true],
  ['signs nobody out who follows a link to a kiosk’s page', '/', false],
])('%s', async (_, path, isSignedOut) => {
  await run(await startApp({ path }), new SignIn('ana+kiosk@example.com', 'sample-password'));
  // Stands for the loss of power: the services are built anew and the session storage is gone, so
  // the kiosk has to know from elsewhere that somebody signed in here.
  TestBed.resetTestingModule();
  sessionStorage.clear();

  const app = await startApp({ path: kiosk });
  expect(app.store.snapshot.user.user?.isGuest).toBe(false);
  app.inject(KioskService).forgetGuest();
  // forgetGuest has begun to sign out without waiting. This call gets the same running promise,
  // which lets the test wait for it.
  await app.inject(KioskService).signOut();
  expect(app.store.snapshot.user.user?.isGuest).toBe(isSignedOut);
});

it('never leads the next guest to an order whose confirmation got lost', async () => {
  const app = await startApp({ path: kiosk });
  const { orderID } = await startOrder(app);
  await addProduct(app);
  hurryTimers();
  // The pattern covers both the submission and the lookup of the order, so the app can't find out
  // whether the order was placed.
  await answerNext({ call: '/(submit|orders/)', status: 503, count: 99 });
  await expect(placeOrder(app, cash)).rejects.toThrow('We lost the connection');
  // The order's ID has to be remembered first, or its absence at the end would prove nothing.
  expect(remembered.paidBasketID.get()).toBe(orderID);

  await app.inject(KioskService).startOver();

  expect(remembered.paidBasketID.get()).toBeNull();
});

it('starts over though a change of the basket gets no answer, which no longer reaches the next guest', async () => {
  const app = await startApp({ path: kiosk });
  const { orderID } = await startOrder(app);
  const answer = holdUp(/baskets.*products/);
  // Not awaited, since its answer is held up. The start over may make it fail, which is of no
  // interest here.
  addProduct(app).catch(() => {});
  await untilAsked(/baskets.*products/);

  await app.inject(KioskService).startOver();
  expect(app.inject(Router).url).toContain('mode=kiosk');
  // Lets the old answer arrive after the kiosk has started over. The next order must still be
  // empty at the end.
  answer();
  expect((await startOrder(app)).orderID).not.toBe(orderID);
  await app.settled();
  expect(app.store.snapshot.order.order?.items).toEqual([]);
});

it('gives back payments without an order, even if requests get no answer', async () => {
  const app = await startApp({ path: '/?mode=kiosk&location=101&kiosknumber=1', providers: [samplePinPad] });
  await choosePinPad(app, 'stripe');
  const pad = (await firstValueFrom(app.inject(CardTerminalService).getService()))!;
  // Takes real money at the sample pad and notes it as owed, with the stage that the sale had
  // reached.
  const pay = async (basketID: string, totalCents: number, stage: PaidSale['stage'] = 'placing') => {
    await pressAtPad('card');
    const sale = await firstValueFrom(pad.processSale(totalCents));
    paidSales.owe({ basketID, totalCents, ...sale, stage });
  };
  await startOrder(app);
  await addProduct(app);
  // This order is placed, although its confirmation got lost.
  const { orderID } = await placeOrder(app, cash);
  await pay(orderID, 1000);
  // An earlier payment for the same order, which the card reader hasn't confirmed.
  await pay(orderID, 1500, 'charging');
  await pay('never-placed', 2000);
  await pay('unanswered', 3000);

  hurryTimers();
  // The lookup of this order fails for the whole test, while the one below fails once and then
  // gets its true answer.
  await answerNext({ call: 'orders/unanswered', status: 503, count: 1000 });
  await answerNext({ call: 'orders/never-placed', status: 503 });
  // The first three attempts to return money fail as well, so a single try wouldn't pass.
  await answerNext({ call: 'paymentIntent/(cancel|refund)', status: 503, count: 3 });
  app.inject(KioskService).forgetGuest();

  // Of 7500 cents, 1500 and 2000 go back. The 1000 belong to the placed order, and the 3000 stay
  // because nobody could say whether their order exists.
  await vi.waitFor(async () => expect((await readPad()).till).toEqual([1000, 3000]));
  // The undecided sale remains owed, so it isn't lost.
  await vi.waitFor(() => expect(paidSales.owed()).toMatchObject([{ basketID: 'unanswered' }]));
});

/** The kiosk is reloaded between this request and its answer. */
async function loseAnswer(request: RegExp, send: () => Promise<unknown>) {
  // Held up before sending, or the answer could slip through. The caller gets the function that
  // releases it, and may choose not to call it.
  const answer = holdUp(request);
  send().catch(() => {});
  await untilAsked(request);
  hurryTimers();
  return answer;
}

/**
 * Counts the recorded calls of the mocked fetch. A second one shows that the app asks again
 * instead of settling for the first answer. Earlier calls count too, unless the mock is cleared.
 */
async function untilAskedTwice(address: RegExp): Promise<void> {
  const calls = () => vi.mocked(fetch).mock.calls.filter(([asked]) => address.test(String(asked)));
  await vi.waitFor(() => expect(calls().length).toBeGreaterThan(1));
}

it.each(['is taken after a reload', 'is never taken'])('gives back money that %s', async (outcome) => {
  const app = await startApp({ path: kiosk, providers: [samplePinPad] });
  await choosePinPad(app, 'stripe');
  const pad = (await firstValueFrom(app.inject(CardTerminalService).getService()))!;
  await pressAtPad('card');
  // The reloaded kiosk hears nothing of this sale.
  const deaf: PinPadProvider = {
    ...pad,
    // materialize turns results, errors and the end of the stream into plain values, and each is
    // swapped for a stream that stays silent. So the pad does its work, but pay hears neither
    // success nor failure.
    processSale: (...sale) =>
      pad.processSale(...sale).pipe(
        materialize(),
        switchMap(() => NEVER),
      ),
  };
  const order = { orderID: 'reloaded', totalCents: 1250 } as Order;
  const capture = await loseAnswer(/capture/, () => app.inject(KioskSaleService).pay(deaf, order));
  // Until the money is taken, it pays no order.
  expect(paidSales.kept()).toMatchObject({ stage: 'charging' });
  app.inject(KioskService).forgetGuest();

  await untilAskedTwice(/refund/);
  // Puts the clock eleven minutes ahead and leaves the capture unanswered. In the other case the
  // money is taken after refunds were already being tried.
  if (outcome === 'is never taken') vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 11 * 60_000);
  else capture();
  await vi.waitFor(() => expect(paidSales.owed()).toEqual([]));
  expect((await readPad()).till).toEqual([]);
  // The guest isn't bothered with a message, as the money came back without help.
  expect(app.inject(ToastService).toasts()).toEqual([]);
});

/**
 * Pays an order at the pad and sends it, but holds up the answer. The card is charged by then, and
 * whether the order arrives stays open until the test calls `submission`.
 */
async function sendPaidOrder() {
  const app = await startApp({ path: kiosk, providers: [samplePinPad] });
  await choosePinPad(app, 'stripe');
  const pad = (await firstValueFrom(app.inject(CardTerminalService).getService()))!;
  await startOrder(app);
  const order = await addProduct(app);
  await pressAtPad('card');
  const sales = app.inject(KioskSaleService);
  await sales.pay(pad, order);
  sales.handIn();
  const submission = await loseAnswer(/submit/, () => placeOrder(app, paidAtKiosk));
  return { app, ...order, submission };
}

it('keeps the money of an order that arrives after a reload', async () => {
  const { app, orderID, totalCents, submission } = await sendPaidOrder();
  app.inject(KioskService).forgetGuest();

  await untilAskedTwice(new RegExp(`orders/${orderID}`));
  // Released after two lookups, so the app has already failed to find the order and must not have
  // refunded it on that ground.
  submission();
  await vi.waitFor(() => expect(paidSales.owed()).toEqual([]));
  expect((await readPad()).till).toEqual([totalCents]);
});

it.each([
  'starts over',
  'is reloaded, and starts over',
  'is reloaded, begins another order, and starts over',
])('waits for a paid order that may still arrive when the kiosk %s', async (what) => {
  const paid = await sendPaidOrder();
  let { app } = paid;
  if (what !== 'starts over') {
    // Reloads the kiosk. Unlike in the first test, the session storage is kept.
    TestBed.resetTestingModule();
    app = await startApp({ path: '/checkout/details', providers: [samplePinPad] });
    if (what.includes('another')) await startOrder(app);
  }
  // Forgets the calls made so far, so that the two lookups below must come from starting over.
  vi.mocked(fetch).mockClear();
  await app.inject(KioskService).startOver();

  await untilAskedTwice(new RegExp(`orders/${paid.orderID}`));
  // The submission is never released here, so the money has to stay while the app keeps looking.
  expect((await readPad()).till).toEqual([paid.totalCents]);
});

/**
 * These texts name the test and also tell inTrouble how the requests shall fail.
 */
const isLost = 'does as asked, but is lost by the platform';
const isShutOff = 'is shut off by a firewall';
/**
 * A list of one, so a second toast would fail the test.
 */
const toCrew = [expect.stringContaining('Please ask our crew')];

/** A payment whose order can't be placed. */
async function oweSale(pinPad: 'stripe' | 'datacap') {
  const app = await startApp({ path: kiosk, providers: [samplePinPad] });
  const config = await choosePinPad(app, pinPad);
  const pad = (await firstValueFrom(app.inject(CardTerminalService).getService()))!;
  await firstValueFrom(pad.setupKioskConfig(config, false));
  await pressAtPad('card');
  const sale = await firstValueFrom(pad.processSale(1250));
  const owed: PaidSale = { ...sale, basketID: 'refused', totalCents: 1250, stage: 'paid' };
  // No order has this basket's ID, and the stage says that the money was taken, so it has to go
  // back.
  paidSales.owe(owed);
  hurryTimers();
  return { app, owed };
}

// Each row gives the pad, the trouble, how often it strikes, the cents left in the till and the
// toasts. One failure is overcome silently. If every answer is lost, Stripe's till is empty
// although the kiosk can't know it, so the guest is sent to the crew all the same.
it.each([
  ['stripe', isLost, 1, [], []],
  ['stripe', isLost, Infinity, [], toCrew],
  ['stripe', isShutOff, 1, [], []],
  ['stripe', isShutOff, Infinity, [1250], toCrew],
  ['datacap', isLost, 1, [], []],
  ['datacap', isLost, Infinity, [1250], toCrew],
  ['datacap', isShutOff, 1, [], []],
  ['datacap', isShutOff, Infinity, [1250], toCrew],
] as const)(
  'gives money back once, or sends the guest to the crew: %s %s (%s times)',
  async (pinPad, trouble, count, till, messages) => {
    const { app } = await oweSale(pinPad);
    inTrouble(/refund|ProcessEMV/, trouble, count);
    app.inject(KioskService).forgetGuest();
    // Holds in each row, even where 1250 cents remain in the till: once the guest is sent to the
    // crew, the kiosk no longer owes the sale.
    await vi.waitFor(() => expect(paidSales.owed()).toEqual([]));
    expect(toasts()).toEqual(messages);
    expect((await readPad()).till).toEqual(till);
  },
);

// The till shows whether the order was found: 1250 stay for a placed order, nothing for a refused
// one. If the lookup stays shut off, the money is kept and the crew has to help.
it.each([
  [isLost, 'placed', 1, [1250], []],
  [isLost, 'placed', 2, [1250], []],
  [isLost, 'refused', Infinity, [], []],
  [isShutOff, 'placed', 1, [1250], []],
  [isShutOff, 'placed', Infinity, [1250], toCrew],
] as const)(
  'looks for the order before it gives money back: %s, %s (%s times)',
  async (trouble, what, count, till, messages) => {
    const { app, owed } = await oweSale('stripe');
    await startOrder(app);
    await addProduct(app);
    const basketID = what === 'placed' ? (await placeOrder(app, cash)).orderID : what;
    // The same sale is owed again below with another basket and stage, so its first entry has to
    // go.
    paidSales.settle(owed);
    paidSales.owe({ ...owed, basketID, stage: 'placing' });
    inTrouble(/orders\//, trouble, count);
    app.inject(KioskService).forgetGuest();
    // Without an order to find, the sale is refunded once enough time has passed, so the clock
    // jumps four minutes.
    if (what === 'refused') vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 4 * 60_000);
    await vi.waitFor(() => expect(paidSales.owed()).toEqual([]));
    expect(toasts()).toEqual(messages);
    expect((await readPad()).till).toEqual(till);
  },
);
