/*
 * Drives the gift card slice through a started app: it chooses what is sold, fills an order, pays,
 * reloads a card and looks up its balance. The helpers from startGiftCards dispatch the actions in
 * the order that the state needs, and the tests then read the slice. Prepared or delayed answers
 * stand for a vendor that is slow or sends less than usual.
 */
import {
  AddGiftCardPaymentInfo,
  AddGiftCardSaleConfig,
  AddToGiftCardOrder,
  CheckGiftCardDetails,
  CreateNewGiftCardOrder,
  ReloadGiftCard,
  RemoveFromGiftCardOrder,
  ResetGiftCardDetails,
  SubmitGiftCardPayment,
  ValidateGiftCardOrder,
} from '@app/actions/gift-card-order.actions';
import { LogOut, SignIn } from '@app/actions/user.actions';
import { GiftCardBillingInfo, GiftCardOrderItem } from '@app/records/gift-card-order';
import { GiftCardProgramType } from '@app/records/gift-card-program-type';
import { GiftCardRechargeOrder } from '@app/records/gift-card-recharge-order';
import { provideStates } from '@ngxs/store';
import { answerNext } from '@testing/answer-next';
import { holdUp } from '@testing/hold-up';
import { run } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { GiftCardOrderState } from './gift-card-order.state';

const { EGIFT, GIFT_CARD } = GiftCardProgramType;
const buyer: GiftCardBillingInfo = {
  firstName: 'Ana',
  lastName: 'Lee',
  emailAddress: 'ana@example.com',
  phoneNumber: '6145550100',
  address: { streetAddress: '12 Ferry Lane', suiteNo: '', city: 'Columbus', state: 'OH', zipCode: '43215' },
};

/**
 * An order is created right away, since the handlers that change or price an order throw without
 * one. The slice is read through a function because each patch replaces the state object.
 */
async function startGiftCards() {
  const app = await startApp({ brand: 'solmasa', providers: [provideStates([GiftCardOrderState])] });
  await run(app, new CreateNewGiftCardOrder());
  const slice = () => app.store.snapshot.giftCardOrder!;
  // Needs a sale configuration in the slice, so AddGiftCardSaleConfig has to run first.
  const add = async (card: Partial<GiftCardOrderItem>) => {
    const { id, cardDesigns } = slice().saleConfig!;
    const design = cardDesigns[0].id;
    await run(app, new AddToGiftCardOrder({ id, design, value: '25', quantity: 1, ...card }));
    // Adding a card doesn't wait for its price, so the test has to let that request finish before
    // it looks at the price.
    await app.settled();
  };
  const pay = async (paymentToken = 'token 4242') => {
    const expirationDate = { month: '01', year: '2040' };
    const payment = { cardName: 'Ana Lee', expirationDate, zipCode: 43215, paymentToken };
    await run(app, new AddGiftCardPaymentInfo(payment, buyer));
    // The sale is sent with the calculated prices as well as the order, so they must have arrived
    // before the payment is submitted.
    await run(app, new ValidateGiftCardOrder(slice().order!));
    return run(app, new SubmitGiftCardPayment(slice().order!));
  };
  return { app, slice, add, pay };
}

it('sums up the cards, asks for their price after each change, and sells them', async () => {
  const { app, slice, add, pay } = await startGiftCards();
  await run(app, new AddGiftCardSaleConfig(EGIFT));
  await add({ value: '25', quantity: 2 });
  await add({ value: 15.5 });
  // Two cards of '25' and one of 15.5 make 65.5. Values may be text or numbers, as both are
  // converted before they are summed.
  expect(slice().order).toMatchObject({ orderType: EGIFT, subTotal: 65.5, total: 65.5 });
  expect(slice().calculateResponse?.order.totalPrice).toBe('65.50');

  await run(app, new RemoveFromGiftCardOrder(1));
  // No card has position -1, so nothing is removed, although the prices are asked for again. The
  // two cards of 25 stay, with a total of 50.
  await run(app, new RemoveFromGiftCardOrder(-1));
  await app.settled();
  expect(slice().order).toMatchObject({ giftCards: [{ quantity: 2 }], total: 50 });
  expect(slice().calculateResponse?.order.totalPrice).toBe('50.00');

  await expect(pay('token 0002')).rejects.toThrow('This transaction has been declined.');
  // A refused sale leaves the order in place, so the guest can pay for it again with another card.
  expect(slice()).toMatchObject({ confirmation: null, newCard: null, previousOrder: null });

  await pay();
  // The new card's balance is the price of the first item sold, 25, and not the order's total of
  // 50. The order itself also stays after the sale.
  expect(slice()).toMatchObject({
    confirmation: expect.any(String),
    newCard: { cardNumber: expect.any(String), cardPin: '1234', balance: 25 },
    previousOrder: { total: 50 },
    order: { total: 50 },
  });
});

it('takes only an answer with an order as a sale, also one without a card', async () => {
  const { app, slice, add, pay } = await startGiftCards();
  await run(app, new AddGiftCardSaleConfig(GIFT_CARD));
  await add({});
  // A successful status alone is not enough: without an order in the answer the payment must fail
  // and previousOrder must stay null.
  await answerNext({ call: 'executeSale', status: 200, body: {} });
  await expect(pay()).rejects.toThrow('your card may have been charged');
  expect(slice().previousOrder).toBeNull();
  // An order number without sale groups is a valid sale. It is confirmed as '77', and newCard is
  // null because there is no card to show.
  await answerNext({ call: 'executeSale', status: 200, body: { order: { orderNumber: '77' } } });
  await pay();
  expect(slice()).toMatchObject({ confirmation: '77', newCard: null, previousOrder: { total: 25 } });
});

it('sells what the flow chosen last offers, however late the answer for another one is', async () => {
  const { app, slice } = await startGiftCards();
  // Holds back the answer for GIFT_CARD, so that the one for EGIFT, asked for later, arrives
  // first.
  const letGo = holdUp(/saleConfig.*GIFT_CARD/);
  const slow = run(app, new AddGiftCardSaleConfig(GIFT_CARD));
  await run(app, new AddGiftCardSaleConfig(EGIFT));
  letGo();
  // The outdated action still completes without an error; its answer is just dropped before it
  // reaches the slice.
  await slow;
  expect(slice()).toMatchObject({ order: { orderType: EGIFT }, saleConfig: { shippingMethods: [] } });
});

it('puts money on a card, even if the member’s balances can’t be read afterwards', async () => {
  const { app, slice } = await startGiftCards();
  const cardNumber = '6000000000000025';
  const reload = (paymentToken: string, number = cardNumber) =>
    run(
      app,
      new ReloadGiftCard({
        cardNumber: number,
        amount: '50',
        paymentDetails: { paymentToken },
        address: {},
      } as GiftCardRechargeOrder),
    );
  await expect(reload('token 0002')).rejects.toThrow('This transaction has been declined.');
  await expect(reload('token 4242', '123')).rejects.toThrow("We don't know a gift card with this number.");
  await run(app, new SignIn('ana+gifts@example.com', 'sample-password'));
  await app.settled();
  // Prepared for the member's account, which is read again after the reload. The reload below must
  // succeed regardless.
  await answerNext({ call: 'accountInformation', count: 5 });
  await reload('token 4242');

  await run(app, new CheckGiftCardDetails(cardNumber, '1234'));
  // The balance of 75 includes 50 from the one accepted reload; the two refused ones added
  // nothing.
  expect(slice()).toMatchObject({ cardBalance: 75, transactionHistory: { svCurrentBalance: 75 } });
  await expect(run(app, new CheckGiftCardDetails(cardNumber, '9999'))).rejects.toThrow('The PIN is not');
  // A refused PIN throws before the slice is patched, so the balance from the last good lookup
  // stays.
  expect(slice().cardBalance).toBe(75);
  await run(app, new ResetGiftCardDetails());
  expect(slice()).toMatchObject({ cardBalance: null, transactionHistory: null });

  // Looks the card up again so that there is a balance for the log-out to clear.
  await run(app, new CheckGiftCardDetails(cardNumber, '1234'));
  await run(app, new LogOut());
  expect(slice().cardBalance).toBeNull();
});
