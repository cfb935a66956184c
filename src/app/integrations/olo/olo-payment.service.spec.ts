/*
 * Runs whole payments through OloProviderService, from an empty basket to the placed order, for
 * guests and members. The helper startBasket fills a basket and returns `pay`, which sends the
 * shared card with a few details changed. Later tests spy on OloAPIService to lose answers or to
 * read the bodies that were sent. They cover refused cards, a lost confirmation, a missing member
 * token, and the ways in which the restaurant learns the table's number.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { toOrderItem } from '@app/core/utility/order-item';
import { CardDetails } from '@app/records/card-details';
import { HandoffType } from '@app/records/handoff-type';
import { PaymentMethodType } from '@app/records/payment-method-type';
import { answerNext } from '@testing/answer-next';
import { startApp } from '@testing/start-app';
import { firstValueFrom as answerOf, from, map, switchMap } from 'rxjs';
import { OloAPIService } from './olo-api.service';
import { OloProviderService } from './olo-provider.service';

const { cash, creditCard, creditCardToken, giftCard, prepaid, savedCard } = PaymentMethodType;
const card = {
  firstName: 'Ana',
  lastName: 'Lee',
  emailAddress: 'ana@example.com',
  phoneNumber: '614-555-0106',
  paymentType: PaymentMethodType.creditCard,
  cardNumber: '4242424242424242',
  cvv: '123',
  expirationMonth: '08',
  expirationYear: '40',
} as CardDetails;
const token = {
  paymentType: creditCardToken,
  token: 'tok',
  cardType: 'Visa',
  cardLastFour: '4242',
};
/**
 * The wallet is named here, so the device plays no part in choosing between Apple Pay and Google
 * Pay.
 */
const wallet = { ...token, isDigitalWallet: true, digitalWalletType: 'applePay' };
const gift = { paymentType: giftCard, isGiftCard: true, giftCardNumber: '6000-0000-0000-0050', pin: '1234' };
const cardReader = { paymentType: prepaid, prepaidID: 'p1', prepaidDescription: 'Kiosk 4' };

/** Starts a basket with one product, for a guest or for a member with saved cards. */
async function startBasket(isMember = false, handoffType = HandoffType.pickup, restaurant = 'riverside') {
  const app = await startApp();
  const olo = app.inject(OloProviderService);
  if (isMember) {
    await answerOf(olo.logIn('ana@example.com', 'sample-password'));
  }
  // Each step needs the one before: the order's id comes from starting it, and the product must be
  // loaded before it can be added. The `order` returned below is the basket with two cornbreads in
  // it, whose total the tests compare with the placed order.
  const { orderID } = await answerOf(olo.startOrder(null, restaurant, handoffType));
  const cornbread = await answerOf(olo.getProduct(restaurant, handoffType, null, null, '1506'));
  const order = await answerOf(olo.addToOrder(toOrderItem(cornbread, [], 2), orderID));
  const pay = (details: Partial<CardDetails>) => {
    // The details come last, so they replace the fields of the typed card. With no details, the
    // typed card itself pays.
    const payment = { ...card, ...details };
    return answerOf(
      isMember ? olo.submitPayment(orderID, payment, 0, true) : olo.submitPaymentAsGuest(orderID, payment),
    );
  };
  return { app, olo, order, pay };
}

// Both run through the same cases, because toGuestMethod and toMemberMethod choose the payment
// method separately.
describe.each([
  ['guest', false],
  ['member', true],
])('a %s', (_, isMember) => {
  it.each<[kind: string, details: Partial<CardDetails>]>([
    ['cash', { paymentType: cash }],
    ['a typed card', {}],
    ['a card token', token],
    ['a wallet', wallet],
    ['a gift card', gift],
    ['a card reader', cardReader],
  ])('pays with %s', async (kind, details) => {
    if (kind === 'a card reader') {
      sessionStorage.setItem('olo-mode', 'kiosk');
    }
    const { olo, order, pay } = await startBasket(isMember);

    const placed = await pay(details);

    expect(placed).toMatchObject({
      totalCents: order.totalCents,
      items: [{ name: 'Skillet Cornbread', quantity: 2 }],
      location: { name: 'Brinworth Riverside' },
    });
    expect(sessionStorage.getItem('deliveryBasketGuid')).toBe(placed.orderID);
    // Once it's paid for, the basket is no longer the current order, but its id still finds the
    // placed order.
    expect(await answerOf(olo.getCurrentOrder())).toBeNull();
    expect(await answerOf(olo.getOrderStatus(placed.orderID))).toMatchObject({ orderID: placed.orderID });
  });

  it('splits the total over two cards', async () => {
    const { order, pay } = await startBasket(isMember);
    const first = { amount: 500, tipportion: 0, token: 'tok', cardlastfour: '4242' };
    // The two amounts add up to the basket's total: 500 cents on the first card and the rest on
    // the second.
    const second = { ...first, amount: order.totalCents - 500 };

    const placed = await pay({
      paymentType: creditCard,
      isMultiPayment: true,
      multiPaymentBillingAccounts: [first, second] as CardDetails['multiPaymentBillingAccounts'],
    });

    expect(placed.totalCents).toBe(order.totalCents);
  });
});

it('lets a member pay with a saved card', async () => {
  const { order, pay } = await startBasket(true);

  // toSavedAccount sends 501 as the `billingaccountid`, and no card number goes with it.
  const placed = await pay({ paymentType: savedCard, isSavedCard: true, savedCardID: 501 });

  expect(placed.totalCents).toBe(order.totalCents);
});

it('leaves the basket open when the card is refused', async () => {
  const { olo, order, pay } = await startBasket();

  // The card ending in 0002 is the one that gets refused. A refusal is an answer, so findPlaced
  // must pass it on as it is instead of looking for a placed order.
  await expect(pay({ ...token, cardLastFour: '0002' })).rejects.toMatchObject({
    error: { message: 'This transaction has been declined.' },
  });

  expect(await answerOf(olo.getCurrentOrder())).toMatchObject({ orderID: order.orderID });
  // The same basket can be paid for with another card, so the refusal has used up nothing.
  expect(await pay(token)).toMatchObject({ totalCents: order.totalCents });
});

it('reports no failure once the money has moved', async () => {
  const { app, order, pay } = await startBasket();
  const api = app.inject(OloAPIService);
  // Taken before the spy replaces it. Otherwise the mock would call itself.
  const submit = api.submitOrderWithSinglePayment;
  vi.spyOn(api, 'submitOrderWithSinglePayment').mockImplementation((...payment) => {
    // An hour later nothing is cached any more, and every read fails.
    vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 3_600_000 });
    // The reads begin to fail just before the payment is sent, after submit has read the basket
    // and the billing schemes.
    return from(answerNext({ call: 'GET .*/olo/', count: 99 })).pipe(switchMap(() => submit(...payment)));
  });

  // The location still has to be there: submit takes it from the basket that it read before
  // paying, and doesn't ask for it again.
  expect(await pay(token)).toMatchObject({ totalCents: order.totalCents, location: { locationID: '101' } });
});

it('finds the order when its confirmation got lost', async () => {
  const { app, order, pay } = await startBasket();
  const api = app.inject(OloAPIService);
  const submit = api.submitOrderWithSinglePayment;
  // The payment itself goes through, so the order is placed. Then the next read of an order is
  // disturbed as well, and at last the caller gets status 0, which is how Angular reports a
  // request without a response.
  vi.spyOn(api, 'submitOrderWithSinglePayment').mockImplementation((...payment) =>
    submit(...payment).pipe(
      switchMap(() => answerNext({ call: 'GET .*/orders/' })),
      map(() => {
        throw new HttpErrorResponse({ status: 0 });
      }),
    ),
  );

  expect(await pay(token)).toMatchObject({
    totalCents: order.totalCents,
    customerFacingID: expect.any(String),
  });
});

it('pays as a guest when the token of a member does not arrive', async () => {
  const { app, olo, order } = await startBasket();
  const submit = vi.spyOn(app.inject(OloAPIService), 'submitOrderWithSinglePayment');

  // Nobody is logged in, since startBasket got no arguments. The member's method is called
  // directly, because `pay` would choose the guest's.
  await answerOf(olo.submitPayment(order.orderID, card, 0, false));

  expect(submit).toHaveBeenCalledExactlyOnceWith(
    order.orderID,
    expect.objectContaining({ usertype: 'guest' }),
  );
});

it('tells the restaurant the table and the instructions, once', async () => {
  sessionStorage.setItem('tablenumber', '7');
  const { app, olo, order, pay } = await startBasket(false, HandoffType.dineIn);
  const api = app.inject(OloAPIService);
  const submit = vi.spyOn(api, 'submitOrderWithSinglePayment');
  const setReference = vi.spyOn(api, 'setBasketOnPremiseDetails');
  // Disturbs the first attempt to put the table in the name on the order. setTableNumber ignores a
  // failure there, so the payment must go on to the card's refusal.
  await answerNext({ call: 'onpremisedetails' });
  // This call puts together the notes for the next payment, so the table's number must be known by
  // now.
  await answerOf(olo.setSpecialInstructions(order.orderID, 'No onions'));

  await expect(pay({ ...token, cardLastFour: '0002' })).rejects.toBeDefined();
  const placed = await pay({ firstName: 'Ann Lee' });

  // The restaurant refuses orders from tables that don't name the table.
  expect(placed.handoffType).toBe(HandoffType.dineIn);
  // The reference is the table's number followed by the first name without spaces: '7' and 'Ann
  // Lee' make '7AnnLee'.
  expect(setReference).toHaveBeenLastCalledWith(order.orderID, '7AnnLee');
  const customData = submit.mock.calls.map(([, body]) => (body as { customdata: object }).customdata);
  // The first payment carried both notes, although it was refused. The list starts afresh once a
  // body is built, so the second payment carries none.
  expect(customData).toEqual([
    [
      { key: 'Table #', value: '7' },
      { key: 'Special Instructions', value: 'No onions' },
    ],
    [],
  ]);
});

// Each row gives the restaurant, the guest's own answers by the id of the question, and the
// answers that the payment should add. In the second row question 4 already holds '12', so table 7
// doesn't replace it.
it.each([
  ['its own question gets the number', 'old-market', { 12: 'Peanuts' }, [[4, '7']]],
  ['a corrected number stays', 'old-market', { 4: '12' }, []],
  ['the only question for those who dine in gets it', 'lakeside', {}, [[16, '7']]],
  ['unless the guest has answered that', 'lakeside', { 16: 'On the pier' }, []],
])('tells each restaurant the table: %s', async (_case, restaurant, typed, added) => {
  sessionStorage.setItem('tablenumber', '7');
  const { app, olo, order, pay } = await startBasket(false, HandoffType.dineIn, restaurant);
  await answerOf(olo.setTimePreference(order.orderID, null, order.earliestReadyTimestamp!));
  for (const [id, answer] of Object.entries(typed)) {
    await answerOf(olo.setBasketCustomfield(order.orderID, id, answer));
  }
  // The spy comes after the guest's own answers, so it sees only those that the payment adds.
  const answer = vi.spyOn(app.inject(OloAPIService), 'setBasketCustomFieldValue');

  // Some of them miss other answers, and refuse the order.
  await pay({ paymentType: cash }).catch(() => null);

  expect(answer.mock.calls.map(([, id, value]) => [id, value])).toEqual(added);
});
