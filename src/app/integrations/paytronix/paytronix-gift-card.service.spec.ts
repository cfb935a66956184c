/*
 * Tests selling, reloading and looking up gift cards through PaytronixProviderService in a started
 * app. startOrder goes the way of a buyer, from the items on sale to an order with its prices, and
 * the tests then pay for that order. answerNext sets the answer to a named call, which lets the
 * table of payments check how each kind of answer ends: sold, refused or unclear.
 */
import { GiftCardRefusal } from '@app/records/gift-card-answers';
import { GiftCardOrder } from '@app/records/gift-card-order';
import { GiftCardProgramType } from '@app/records/gift-card-program-type';
import { GiftCardRechargeOrder } from '@app/records/gift-card-recharge-order';
import { answerNext } from '@testing/answer-next';
import { startApp } from '@testing/start-app';
import { firstValueFrom as answerOf } from 'rxjs';
import { PaytronixProviderService } from './paytronix-provider.service';

const { EGIFT, GIFT_CARD, REWARDS_FROM_POINTS } = GiftCardProgramType;

/**
 * The token decides how the payment ends in these tests: "token 4242" is accepted and "token 0002"
 * declined.
 */
async function startOrder(paymentToken: string) {
  const paytronix = (await startApp({ brand: 'solmasa' })).inject(PaytronixProviderService);
  const items = await answerOf(paytronix.getItems(EGIFT));
  const buyer = { firstName: 'Ana', lastName: 'Lee', emailAddress: 'ana@example.com', phoneNumber: '1' };
  // The card needs the id and design of an item on sale, so getItems has to come first. The cast
  // lets the empty address pass.
  const order = {
    orderType: EGIFT,
    giftCards: [{ id: items!.id, design: items!.cardDesigns[0].id, value: '25', quantity: 1 }],
    billingInfo: { ...buyer, address: {} },
    shippingInfo: null,
    paymentInfo: { paymentToken },
  } as unknown as GiftCardOrder;
  return { paytronix, order, prices: await answerOf(paytronix.getPrices(order)) };
}

it('sells a gift card with the money that it cost', async () => {
  const { paytronix, order, prices } = await startOrder('token 4242');
  expect(prices.order.totalPrice).toBe('25.00');
  const sale = await answerOf(paytronix.purchaseCards(order, prices));
  const [card] = sale.order!.saleGroups[0].saleItems[0].createdCard;
  const history = paytronix.getTransactionHistory(card.printedCardNumber, card.regCode);
  expect(await answerOf(history)).toMatchObject({ svCurrentBalance: 25 });

  // `history` is subscribed to a second time below and has to ask again to get this answer. The
  // answer has no transactions, and the mapping makes that an empty list.
  await answerNext({ call: 'transactionHistory', status: 200, body: { svCurrentBalance: 25 } });
  expect(await answerOf(history)).toEqual({ svCurrentBalance: 25, transactions: [] });
});

it('hands on why a card is declined, and has nothing to sell for other programs', async () => {
  const { paytronix, order, prices } = await startOrder('token 0002');
  // A decline arrives as a value with an `errorCode`, so the promise resolves.
  expect(await answerOf(paytronix.purchaseCards(order, prices))).toMatchObject({
    errorCode: expect.any(String),
    errorMessage: 'This transaction has been declined.',
  });
  expect(await answerOf(paytronix.getItems(GIFT_CARD))).toMatchObject({
    cardDesigns: [{}],
    shippingMethods: [{ price: 4.95 }, {}],
  });
  expect(await answerOf(paytronix.getItems(REWARDS_FROM_POINTS))).toBeNull();
});

describe('a payment', () => {
  const errorMessage = 'Not today.';
  const order = { orderNumber: '77' };

  // Each row holds the call, the body of its answer, the expected outcome and the status, which is
  // 200 if left out. The same message is a refusal by itself, but not next to an `order`.
  it.each<[string, object, string, number?]>([
    ['executeSale', { errorMessage }, 'refused'],
    ['executeSale', { result: 'failure', errorMessage, order }, 'refused'],
    ['executeSale', { errorMessage, order }, 'sold'],
    ['executeSale', { result: 'success' }, 'unclear'],
    ['executeSale', { errorCode: 'declined', errorMessage }, 'refused', 520],
    ['executeSale', { errorMessage }, 'unclear', 520],
    ['recharge', { errorMessage }, 'refused'],
    ['recharge', { result: 'failure' }, 'refused'],
    ['recharge', { result: 'Success', errorMessage }, 'sold'],
    ['recharge', { result: 'pending' }, 'unclear'],
    ['recharge', { result: 'failure', errorMessage }, 'refused', 520],
  ])('by %s that is answered with %j is %s', async (call, body, outcome, status = 200) => {
    // This `order` is the one to be paid for. It hides the outer one, which belongs to the answers
    // in the table.
    const { paytronix, order, prices } = await startOrder('token 4242');
    await answerNext({ call, status, body });
    // Building the request reads from both of these objects, so they may be empty but not missing.
    const reload = { paymentDetails: {}, address: {} } as GiftCardRechargeOrder;
    const payment = answerOf<GiftCardRefusal>(
      call === 'recharge' ? paytronix.reloadGiftCard(reload) : paytronix.purchaseCards(order, prices),
    );
    // Unclear payments reject with the warning about a second charge, while sold and refused ones
    // resolve and differ in their `errorCode`.
    if (outcome === 'unclear') return expect(payment).rejects.toThrow('before you try again');
    expect(!!(await payment).errorCode).toBe(outcome === 'refused');
  });
});
