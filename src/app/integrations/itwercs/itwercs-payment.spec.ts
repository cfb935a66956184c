/*
 * Plays whole payments through the running app, with prepared answers for single calls to the
 * vendor. Each test fills a basket, sets the answers that should go wrong, presses "Send Order"
 * once or more and then compares what the guest reads with the calls that went out. Two rules are
 * checked throughout: an amount is reserved only once for the same card and basket, and an order
 * is sent again only if the earlier one was refused or can't be found. `reservations` and `sent`
 * make both visible as lists of card and amount.
 */
import {
  InitializeOrder,
  RemoveFromOrder,
  SubmitPayment,
  UpdateOrderItem,
  ValidateOrder,
} from '@app/actions/order.actions';
import { failureText } from '@app/core/messages/failure-text';
import { remembered } from '@app/core/storage/remembered';
import { Order } from '@app/records/order';
import { answerNext } from '@testing/answer-next';
import { addProduct, run, startOrder, typedCard } from '@testing/orders';
import { TestApp, startApp } from '@testing/start-app';
import { hurryTimers } from '@testing/timers';

/**
 * Parts of the two messages that the guest must be able to tell apart: the outcome is open, or the
 * order was refused.
 */
const lost = 'We lost the connection';
const notTaken = 'could not take your order';

/** Presses "Send Order". Answers what the guest then reads, or the placed order's id. */
const pay = (app: TestApp, cardLastFour = '1111') =>
  run(
    app,
    new SubmitPayment({ ...typedCard, cardLastFour }, null, null, false, `sample-${cardLastFour}-pay`),
  ).then(({ order }) => order.previousOrder!.orderID, failureText);

/**
 * Runs the action that starts an order, on the same app, so what was remembered is picked up again
 * as after a reload of the page.
 */
const reload = (app: TestApp) => run(app, new InitializeOrder(null));

/**
 * Works only after `fillBasket`, which puts the spy on `fetch`.
 */
const bodiesOf = (call: string) =>
  vi
    .mocked(fetch)
    .mock.calls.filter(([address]) => `${address}`.endsWith(call))
    .map(([, init]) => JSON.parse(`${init!.body}`));

/** The cards on which an amount was to be reserved. */
const reservations = () =>
  bodiesOf('/preauth').map(({ Token, Amount }) => `${Token.split('-')[1]} ${Amount}`);

/** The cards that were to pay an order, with its amount. */
const sent = () =>
  bodiesOf('/order/submit').map(({ Payments: [{ MaskedCC, Amount }] }) => `${MaskedCC} ${Amount}`);

async function fillBasket(): Promise<{ app: TestApp; basket: () => Order }> {
  const app = await startApp({ brand: 'brinworth-itwercs' });
  // A function, because the store's order is replaced by later actions and a saved one would be
  // out of date.
  const basket = () => app.store.snapshot.order.order!;
  await startOrder(app);
  await addProduct(app);
  await run(app, new ValidateOrder());
  // The total that the tests below expect as 16.07 in reservations and payments.
  expect(basket().totalCents).toBe(1607);
  // Comes after the basket is filled, so that only calls made from the payment on are counted.
  vi.spyOn(globalThis, 'fetch');
  hurryTimers();
  return { app, basket };
}

/** What itwercs answers if it is asked for the order of this basket. */
const keepOrder = (Status?: unknown) =>
  answerNext({
    call: 'order/reference',
    status: 200,
    body: { Id: 7, SiteId: 101, GrandTotal: 16.07, PaymentTotal: 16.07, Status },
    count: 1000,
  });

// A missing or empty status is no refusal, so the order's id alone is enough.
it.each([{ OrderId: 7 }, { OrderStatus: 'Pending', OrderId: 7 }, { OrderStatus: null, OrderId: 7 }])(
  'has placed the order if the answer is %j',
  async (body) => {
    const { app } = await fillBasket();
    await answerNext({ call: 'order/submit', status: 200, body });
    expect(await pay(app)).toBe('7');
    expect(app.store.snapshot.order.previousOrder).toMatchObject({ totalCents: 1607, balanceCents: 0 });
    expect([reservations(), sent()]).toEqual([['1111 16.07'], ['1111 16.07']]);
    expect(bodiesOf('/order/submit')).toMatchObject([{ Guest: { FirstName: 'Ana', Phone: '614-555-0100' } }]);
  },
);

// A refusal is told either by the status in a successful answer, even next to an order id, or by a
// failed call with a message for the guest.
it.each([
  [200, { OrderStatus: 'Incomplete', OrderId: 0 }, notTaken],
  [200, { OrderStatus: 'Order Incomplete', OrderId: 7 }, notTaken],
  [200, { OrderStatus: 'Invalid Site', OrderId: 7 }, notTaken],
  [200, { OrderStatus: 'Site Closed', OrderId: 7 }, notTaken],
  [400, { Message: 'The kitchen is closed.' }, 'The kitchen is closed.'],
])('sends the order again after a refusal: %i %j', async (status, body, text) => {
  const { app, basket } = await fillBasket();
  const { items } = basket();
  // The status 0 doesn't tell an outcome. If a later press looked the refused order up, it would
  // end with the lost connection instead of sending the order again.
  await keepOrder(0);
  // Covers the first two presses, so the third one goes through.
  await answerNext({ call: 'order/submit', status, body, count: 2 });

  expect(await pay(app)).toContain(text);
  expect(await pay(app)).toContain(text);
  await reload(app);
  expect(app.store.snapshot.order).toMatchObject({ order: { items }, previousOrder: null });

  expect(await pay(app)).toMatch(/^\d+$/);
  expect(app.store.snapshot.order.previousOrder).toMatchObject({ totalCents: 1607, balanceCents: 0 });
  // Three tries were sent, all paid from the one amount that was reserved at the start.
  expect([reservations(), sent()]).toEqual([['1111 16.07'], Array(3).fill('1111 16.07')]);
  // A lost answer is looked up by the reference, which mustn't lead to a refused order.
  expect(new Set(bodiesOf('/order/submit').map(({ ReferenceId }) => ReferenceId)).size).toBe(3);
});

describe('an order whose answer was lost', () => {
  /** The second column says whether itwercs can’t be asked before the next press. */
  it.each([
    [1, false],
    [5, true],
    ['2', false],
    ['Ready', true],
  ])('is confirmed if itwercs has it with the status %j', async (status, isSilent) => {
    // If itwercs can be asked, the first press itself finds the order. Otherwise that press ends
    // with an open outcome and the second one finds it. The other card typed by then must not be
    // charged, so only 1111 shows up in the lists.
    const { app } = await loseAnswer(isSilent);
    await keepOrder(status);
    const first = await pay(app);
    if (isSilent) expect(first).toContain(lost);
    expect(isSilent ? await pay(app, '4242') : first).toBe('7');
    expect([reservations(), sent()]).toEqual([['1111 16.07'], ['1111 16.07']]);
  });

  // If itwercs can be asked, the first press learns of the refusal and reports it. Otherwise the
  // second press learns of it and sends the order again at once. Both ways end with two orders
  // sent and one reservation.
  it.each([
    [10, false, notTaken],
    [12, true, lost],
    ['Incomplete', false, notTaken],
    ['Incomplete', true, lost],
  ])('is sent again if itwercs has refused it with the status %j', async (status, isSilent, text) => {
    const { app } = await loseAnswer(isSilent);
    await keepOrder(status);
    expect(await pay(app)).toContain(text);
    expect(await pay(app)).toMatch(/^\d+$/);
    expect([reservations(), sent()]).toEqual([['1111 16.07'], ['1111 16.07', '1111 16.07']]);
  });

  // An empty answer and a 404 both mean that there is no such order. The first press can't be sure
  // yet and leaves the outcome open. The second looks again, finds nothing and may send the order
  // once more.
  it.each([200, 404])('is sent again if itwercs doesn’t have it (%i)', async (status) => {
    const { app } = await loseAnswer();
    await answerNext({ call: 'order/reference', status, body: null!, count: 1000 });
    expect(await pay(app)).toContain(lost);
    await reload(app);
    expect(await pay(app)).toMatch(/^\d+$/);
    expect([reservations(), sent()]).toEqual([['1111 16.07'], ['1111 16.07', '1111 16.07']]);
  });

  // None of these statuses tells whether the order was taken. A second order could then be a
  // double one, so neither another press, another card nor a reload may send it.
  it.each([0, 7, null, undefined])(
    'stays open with the status %j, until the guest has emptied the basket',
    async (status) => {
      const { app, basket } = await loseAnswer();
      await keepOrder(status);
      expect(await pay(app)).toContain(lost);
      expect(await pay(app, '4242')).toContain(lost);
      await reload(app);
      expect(await pay(app)).toContain(lost);
      expect([reservations(), sent()]).toEqual([['1111 16.07'], ['1111 16.07']]);

      // Removing the only dish empties the basket, which ends the wait for the old order.
      await run(app, new RemoveFromOrder(basket().items[0]));
      expect(remembered.paidBasketID.get()).toBeNull();
      await addProduct(app);
      await run(app, new ValidateOrder());
      // The order that is kept has the id 7, so an id of at least two digits shows that this is a
      // new one.
      expect(await pay(app)).toMatch(/^\d{2,}$/);
      expect(sent()).toEqual(['1111 16.07', '1111 16.07']);
    },
  );

  // A 404 for the submission and an answer without a usable order id are no refusals, unlike the
  // 400 above. The order may have arrived, so it has to be looked up before anything is sent
  // again.
  it.each([
    ['can’t reach itwercs', { status: 404, body: {} }],
    ['gives no number', { status: 200, body: { OrderStatus: null, OrderId: '0' } }],
  ])('is looked up if the platform %s', async (_case, answer) => {
    const { app } = await fillBasket();
    await answerNext({ call: 'order/submit', ...answer });
    await keepOrder(1);
    expect(await pay(app)).toBe('7');
    expect(sent()).toEqual(['1111 16.07']);
  });

  it('is still found if a dish was changed and another card typed before it arrives', async () => {
    const { app, basket } = await loseAnswer();
    expect(await pay(app)).toContain(lost);
    // The changed dish and the new card must not make the app forget the reference under which the
    // first order was sent.
    await run(app, new UpdateOrderItem(basket().items[0], 2));
    // Stops the second press before it sends anything. It has already looked for the order in
    // vain, because the order only turns up afterwards, and the third press has to look again.
    await answerNext({ call: 'order/calculate', status: 400, body: { Message: 'Not now.' } });
    expect(await pay(app, '4242')).toBe('Not now.');
    await keepOrder(2);
    expect(await pay(app, '4242')).toBe('7');
    expect(sent()).toEqual(['1111 16.07']);
  });

  it('is found after a reload, though a firewall has stopped the guest’s second press', async () => {
    const { app } = await loseAnswer(true);
    expect(await pay(app)).toContain(lost);
    const robot = { status: 403, body: '<html>Are you a robot?</html>' };
    // The look-up is refused here, not the order. Taking the 403 for a refusal of the order would
    // let the next press send a second one.
    await answerNext({ call: 'order/reference', ...robot, count: 2 });
    expect(await pay(app)).toContain(lost);
    await keepOrder(1);
    // The reload alone finds the order, without another press of the button.
    await reload(app);
    expect(app.store.snapshot.order.previousOrder).toMatchObject({ orderID: '7' });
    expect(sent()).toEqual(['1111 16.07']);
  });

  // A 503 leaves open whether the order was placed, so the app looks it up instead of reporting a
  // refusal. With `isSilent` these look-ups fail as well.
  async function loseAnswer(isSilent = false) {
    const guest = await fillBasket();
    await answerNext({ call: 'order/submit', status: 503 });
    // Thirteen looks for the lost answer, and one before the guest hears of it.
    if (isSilent) await answerNext({ call: 'order/reference', status: 503, count: 14 });
    return guest;
  }
});

// A second press with the same card, even after a reload, makes no new reservation. Another card
// gets its own for the full amount, and the order is then paid with that one.
it.each([
  ['a refusal', { call: 'order/submit', status: 400, body: { Message: 'Not now.' }, count: 2 }],
  [
    'a card that was good for a part only',
    {
      call: 'preauth',
      status: 200,
      body: {
        Status: 'Partial',
        AuthCode: '1',
        Authorized: '5.00',
        Account: 'XX1111',
        RefNo: '1',
        Token: 't',
      },
    },
  ],
])('charges the card that is typed after %s', async (_case, answer) => {
  const { app } = await fillBasket();
  await answerNext(answer);
  await pay(app);
  await reload(app);
  await pay(app);
  expect(reservations()).toEqual(['1111 16.07']);

  expect(await pay(app, '4242')).toMatch(/^\d+$/);
  expect(reservations()).toEqual(['1111 16.07', '4242 16.07']);
  expect(sent().pop()).toBe('4242 16.07');
});

it('goes on with what an older release has remembered', async () => {
  const { app } = await fillBasket();
  // The refused press leaves a reserved amount behind, which the next press is to use.
  await answerNext({ call: 'order/submit', status: 400 });
  await pay(app);
  const { isSent, cardLastFour, ...older } = remembered.itwercsPayment.get()!;
  // Makes sure that the two fields are really there before they are taken away. Without them the
  // reserved amount must still be found, so nothing is reserved a second time.
  expect([isSent, cardLastFour]).toEqual([false, '1111']);
  remembered.itwercsPayment.set(older);

  expect(await pay(app)).toMatch(/^\d+$/);
  expect([reservations(), sent()]).toEqual([['1111 16.07'], ['1111 16.07', '1111 16.07']]);
});
