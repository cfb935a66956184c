/*
 * Checks that a guest pays once and gets one order, even if requests fail, get cut off or are
 * answered late. A troubled backend spoils a chosen request and counts the payments, while a spy
 * on `fetch` counts the amounts reserved on the card. The first test moves the trouble through all
 * requests of an order, one per round. The others cover a long loss of connection, a price that
 * changes between two attempts, and a discount.
 */
import {
  AddTip,
  ClearOrder,
  InitializeOrder,
  SubmitPayment,
  ValidateOrder,
} from '@app/actions/order.actions';
import { failureText } from '@app/core/messages/failure-text';
import { remembered } from '@app/core/storage/remembered';
import { HandoffType } from '@app/records/handoff-type';
import { Order } from '@app/records/order';
import { answerNext } from '@testing/answer-next';
import { addProduct, run, startOrder, typedCard } from '@testing/orders';
import { TestApp, startApp } from '@testing/start-app';
import { hurryTimers } from '@testing/timers';
import { TroubledBackend, troubledBackend, troubles } from '@testing/troubled-backend';

const brand = 'brinworth-itwercs';
const card = 'sample-1111-troubles';

/** The number of times that an amount was to be reserved on the card. */
const reservations = (token = card) =>
  vi
    .mocked(fetch)
    .mock.calls.filter(([address, init]) => /preauth/.test(`${address}`) && `${init?.body}`.includes(token))
    .length;

/**
 * The token ends up in the body of the reservation, which is how `reservations` finds the requests
 * of one payment.
 */
const pay = (app: TestApp, token = card) => run(app, new SubmitPayment(typedCard, null, null, false, token));

async function fillBasket(app: TestApp): Promise<Order> {
  await startOrder(app);
  await addProduct(app);
  return (await run(app, new ValidateOrder())).order.order!;
}

// `reservations` reads the recorded calls, so `fetch` must be a spy before any test starts.
beforeEach(() => void vi.spyOn(globalThis, 'fetch'));

it.each(Object.entries(troubles))(
  'places one order for one payment, whichever request finds a vendor that %s',
  { timeout: 120_000 },
  async (_case, trouble) => {
    for (const level of ['log', 'warn', 'error'] as const) vi.spyOn(console, level).mockReturnValue();
    const app = await startApp({ brand, providers: [troubledBackend] });
    // Loads the code for ordering, for which hurried timers leave too little time.
    await fillBasket(app);
    await import('@app/store/order/order-payment');
    // The rounds below start from an empty basket.
    await run(app, new ClearOrder());
    await app.settled();
    hurryTimers();
    const backend = app.inject(TroubledBackend);
    const basket = () => app.store.snapshot.order.order!;

    // Repeats a step as a guest would, up to four times. Each failure must read as a plain
    // sentence, with a capital, a full stop and no markup or address, and must leave the number of
    // payments as it was: an order that was paid may not be reported as failed.
    const insist = async (step: () => Promise<unknown>, orders: number) => {
      let problem: unknown;
      for (let attempts = 0; attempts < 4; attempts++) {
        try {
          return await step();
        } catch (failure) {
          problem = failure;
          expect(failureText(failure), backend.troubled).toMatch(/^[A-Z][^<>/]+\.$/);
          expect(backend.payments, backend.troubled).toBe(orders);
        }
      }
      return expect.fail(`It never works: ${backend.troubled} ${problem}`);
    };

    let orders = 0;
    // Round 0 spoils the first request, round 1 the second, and so on. The loop ends after a round
    // with fewer requests than that, in which no trouble came up.
    for (; !orders || backend.troubled; orders++) {
      vi.setSystemTime(Date.now() + 3_600_000);
      backend.expect(orders, trouble);
      await insist(() => startOrder(app), orders);
      await insist(() => addProduct(app), orders);
      await insist(() => run(app, new AddTip(2.3)), orders);
      await insist(() => run(app, new ValidateOrder()), orders);
      const { totalCents } = basket();
      // The price, the tax and the tip of $2.30 make 1837 cents.
      expect(totalCents, backend.troubled).toBe(1495 + 112 + 230);
      // A late reservation of the last order must not count for this one.
      const token = `${card}-${orders}-`;
      // `reservations` looks for the token anywhere in the body. The dash at its end keeps round 1
      // apart from rounds 10 and 11.
      await insist(() => pay(app, token), orders);
      // If the processor's own answer gets lost, nobody can know of the reserved amount.
      if (!/preauth/.test(backend.troubled)) expect(reservations(token), backend.troubled).toBe(1);

      expect(app.store.snapshot.order.previousOrder, backend.troubled).toMatchObject({
        orderID: expect.stringMatching(/^\d+$/),
        handoffType: HandoffType.pickup,
        totalCents,
        items: [{ name: 'The Brinworth', quantity: 1, totalCents: 1495 }],
      });
      // The payment may be counted slightly later than the order appears. Rounds start at 0, so
      // round 0 must leave one payment.
      await vi.waitFor(() => expect(backend.payments, backend.troubled).toBe(orders + 1));
      await run(app, new ClearOrder());
    }
    // Guards against a loop that ends early and so proves nothing.
    expect(orders).toBeGreaterThan(5);
  },
);

it.each([
  ['the next press', pay],
  ['a reload', (app: TestApp) => run(app, new InitializeOrder(null))],
])('finds the order with %s if the connection was gone for long', async (_case, goOn) => {
  const app = await startApp({ brand, providers: [troubledBackend] });
  const { totalCents } = await fillBasket(app);
  const backend = app.inject(TroubledBackend);
  hurryTimers();
  // The third request of the payment is the one that places the order.
  backend.expect(2, { ...troubles['does as asked, but is cut off'], silence: 20 });
  // The order was placed but its answer got lost, so the app can't promise either outcome and
  // points to the e-mail.
  await expect(pay(app)).rejects.toThrow('Please check your e-mail for a confirmation');
  expect(backend.troubled).toContain('/order/submit');

  // Trouble that is due after infinitely many requests never comes, so the connection works again.
  backend.expect(Infinity, troubles['can’t be reached']);
  await goOn(app);

  expect(app.store.snapshot.order.previousOrder).toMatchObject({
    totalCents,
    handoffType: HandoffType.pickup,
  });
  // Going on has to find the existing order: still one payment and one reservation, also after a
  // second press.
  expect([backend.payments, reservations()]).toEqual([1, 1]);
});

it('reserves a new amount when the price has changed since', async () => {
  const app = await startApp({ brand });
  await fillBasket(app);
  // The refusal comes after the first amount, 1607 cents, has been reserved.
  await answerNext({ call: 'order/submit', status: 400, body: { Message: 'Not now.' } });
  await expect(pay(app)).rejects.toThrow();

  // The tip raises the total to 2107 cents, which the first reservation doesn't match, so a second
  // one is needed.
  await run(app, new AddTip(5));
  await pay(app);

  expect(app.store.snapshot.order.previousOrder).toMatchObject({ tipCents: 500, balanceCents: 0 });
  expect(reservations()).toBe(2);
});

it('reserves no more than the total with its discount', async () => {
  const app = await startApp({ brand });
  await fillBasket(app);
  // 14.95 + 1.12 − 2 = 14.07. With the tip of 2.30 that makes the 16.37 expected below; without
  // the discount it would be 18.37.
  const amounts = { SubTotal: 14.95, TaxTotal: 1.12, DiscountTotal: 2, GrandTotal: 14.07, PaymentTotal: 0 };
  await answerNext({ call: 'order/calculate', status: 200, body: { Order: amounts } });
  await run(app, new AddTip(2.3));
  // The sample restaurant gives no discounts, so it refuses the order.
  await expect(pay(app)).rejects.toThrow();

  // The reservation is remembered although the order was refused, so its amount can be checked
  // here.
  expect(remembered.itwercsPayment.get()).toMatchObject({
    totalCents: 1637,
    response: { authAmount: 16.37 },
  });
});
