/*
 * Runs whole checkouts against the test backend to check how gift cards and the loyalty balance
 * share an order with another way to pay. Most tests apply or only type a card, press through
 * `requestToken()`, and then compare the message with `placed()`, which stays null as long as no
 * order went out. Amounts in the app are cents, while the backend's balances are in whole currency
 * units. Prepared answers and held-up requests must be set up before the press that meets them.
 */
import { HandoffType } from '@app/records/handoff-type';
import { PaymentMethodType } from '@app/records/payment-method-type';
import { NewMemberForm } from '@app/pages/account/sign-in/new-member-form';
import { menuPageProviders } from '@app/pages/ordering/menu.providers';
import { SetOrCreateOrder } from '@app/actions/order.actions';
import { SetSavedCards, SignIn } from '@app/actions/user.actions';
import { answerNext } from '@testing/answer-next';
import { openCheckout } from '@testing/checkout';
import { holdUp } from '@testing/hold-up';
import { addProduct, home, run, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { checkoutProviders } from '../checkout.providers';
import { GiftCardsService } from '../gift-cards/gift-cards.service';
import { LoyaltyBalanceService } from '../gift-cards/loyalty-balance.service';
import { PlaceOrderService } from './place-order.service';

// The submit is refused for a low balance, which must lead to both balances being read anew.
it('reads balances again that were spent elsewhere, and gives up an empty loyalty account', async () => {
  const { app, placeOrder, messages } = await openCheckout();
  const gifts = app.inject(GiftCardsService);
  const loyalty = app.inject(LoyaltyBalanceService);
  gifts.giftCardForm.patchValue({ number: '6000000000000005' });
  await gifts.applyGiftCard();
  // Set directly instead of through `apply()`, so that the test decides the balance and the
  // account number.
  loyalty.applied.set({ balanceCents: 300, cardNumber: '6000000000000003', cardPin: null });
  const balances = () => [gifts.giftCards()[0].balanceCents, loyalty.applied().balanceCents];
  expect(balances()).toEqual([500, 300]);
  const message = 'The balance of this gift card is too low.';

  // 1.5 from the backend must become 150 cents on both cards. The second round, with 0, is the one
  // that must also drop the loyalty account.
  for (const balance of [1.5, 0]) {
    await answerNext({ call: 'submit', status: 400, body: { code: 7, num: 7, message } });
    // Two answers, one for the gift card and one for the loyalty account.
    await answerNext({ call: 'retrievebalance', status: 200, body: { balance, success: true }, count: 2 });
    await placeOrder.requestToken();
    // The press may be over before the new balances have arrived, hence the wait.
    await vi.waitFor(() => expect(balances()).toEqual([balance * 100, balance * 100]));
    expect(messages.paymentFault()).toContain('too low');
  }
  // The emptied gift card stays in the list, as `balances()` has just read it there; only the
  // loyalty account loses its number.
  expect(loyalty.applied().cardNumber).toBeNull();
});

// The gift card stays applied while the order moves to a restaurant that doesn't take it, so what
// it covers has to follow the basket.
it('charges no gift card where none is taken, and asks for another way to pay', async () => {
  const { app, placeOrder, placed, messages, choice } = await openCheckout();
  const gifts = app.inject(GiftCardsService);
  gifts.giftCardForm.patchValue({ number: '6000000000000025' });
  await gifts.applyGiftCard();
  choice.changePaymentMethod(PaymentMethodType.giftCard);
  // The gift card pays for everything here, so no other way to pay is needed yet.
  expect(choice.covered().restCents).toBe(0);

  const { order } = await run(app, new SetOrCreateOrder('northgate', HandoffType.driveThru));
  await app.settled();
  // Nothing is covered any more: the rest is the full total of the new order.
  expect(choice.covered().restCents).toBe(order.order!.totalCents);
  await placeOrder.requestToken();
  expect([messages.errorMessage(), placed()]).toEqual(['Please select a payment type', null]);

  choice.changePaymentMethod(PaymentMethodType.creditCard);
  choice.creditCardForm.patchValue({ ccStreetAddress: '12 Ferry Lane', ccCity: 'Columbus' });
  await placeOrder.requestToken();
  expect(placed()).toMatchObject({ location: { locationID: '103' } });
});

// The card is applied while that is still possible; the delivery order is started only afterwards.
it('asks to remove an applied gift card where payments can’t be split', async () => {
  const { app, placeOrder, placed, messages } = await openCheckout();
  const gifts = app.inject(GiftCardsService);
  gifts.giftCardForm.patchValue({ number: '6000000000000005', pin: '1234' });
  await gifts.applyGiftCard();
  await startOrder(app, { locationID: '107', handoffType: HandoffType.delivery, address: home });
  await addProduct(app);
  await app.settled();

  await placeOrder.requestToken();
  expect([messages.errorMessage(), placed()]).toEqual([expect.stringContaining('remove your gift'), null]);

  // Removing the card is enough. The second press needs no other change to go through.
  gifts.removeGiftCard(0);
  await placeOrder.requestToken();
  expect(placed()).toMatchObject({ location: { locationID: '107' } });
});

it('charges no other card for what a second gift card or the loyalty balance should pay', async () => {
  const { app, placeOrder, placed, messages, choice } = await openCheckout();
  const gifts = app.inject(GiftCardsService);
  // One press, and then the three things that each step below compares: the message, whether a
  // typed card still has to be applied, and the order.
  const press = async () => {
    await placeOrder.requestToken();
    return [messages.errorMessage(), gifts.mustApply(), placed()];
  };
  gifts.giftCardForm.patchValue({ number: '6000000000000005' });
  await gifts.applyGiftCard();
  choice.changePaymentMethod(PaymentMethodType.loyaltyStoredValue);
  // The loyalty balance is chosen but not applied. `mustApply` stays false, since it is about
  // typed gift cards.
  expect(await press()).toEqual([expect.stringContaining('apply your loyalty balance'), false, null]);

  choice.changePaymentMethod(PaymentMethodType.giftCard);
  gifts.hasSecondForm.set(true);
  gifts.giftCardForm.patchValue({ number: '6000000000000025' });
  // One gift card is applied already, but the number in the second form isn't. Going on would
  // leave its share to another card.
  expect(await press()).toEqual(['Please enter a gift card number', true, null]);

  // The typed number is still in the form. Closing the second form is what says that the guest
  // doesn't want to use it.
  gifts.hasSecondForm.set(false);
  await press();
  expect(placed()).not.toBeNull();
});

it('waits for a typed gift card also if the loyalty balance pays a part, unless a card is chosen again', async () => {
  const { app, placeOrder, placed, messages, choice } = await openCheckout();
  const account = { balanceCents: 300, cardNumber: '6000000000000003', cardPin: null };
  // 300 cents are applied, so something does pay a part of the order. That must not hide the gift
  // card number that was typed and never applied.
  app.inject(LoyaltyBalanceService).applied.set(account);
  choice.changePaymentMethod(PaymentMethodType.giftCard);
  app.inject(GiftCardsService).giftCardForm.patchValue({ number: '6000000000000025' });
  await placeOrder.requestToken();
  expect([messages.errorMessage(), placed()]).toEqual(['Please enter a gift card number', null]);

  // Choosing a card again counts as giving up the typed gift card, although its number has not
  // been cleared.
  choice.changePaymentMethod(PaymentMethodType.creditCard);
  await placeOrder.requestToken();
  expect(placed()).not.toBeNull();
});

it('saves no loyalty account among the gift cards', async () => {
  const { app, placeOrder, placed, choice } = await openCheckout();
  await run(app, new SignIn('ana+stored-value@example.com', 'sample-password'));
  await startOrder(app, { locationID: '107', handoffType: HandoffType.delivery, address: home });
  await addProduct(app);
  await app.settled();
  // Ticked from the start where payments can't be split.
  app.inject(GiftCardsService).giftCardForm.patchValue({ save: true });
  // A balance of 9000 cents is meant to pay for the order alone, so that the loyalty account is
  // the only card it is charged to.
  const account = { balanceCents: 9000, cardNumber: '6000000000000090', cardPin: null };
  app.inject(LoyaltyBalanceService).applied.set(account);
  choice.changePaymentMethod(PaymentMethodType.loyaltyStoredValue);

  await placeOrder.requestToken();
  expect(placed()).toMatchObject({ location: { locationID: '107' } });
  const { user } = await run(app, new SetSavedCards(null, true));
  // The list is loaded again first. One gift card is expected in it; a second one would be the
  // loyalty account, saved by mistake.
  expect(user.savedCards!.filter(({ isGiftCard }) => isGiftCard)).toHaveLength(1);
});

// Joining, a gift card and a second card for the rest meet in one order. None of the cards may end
// up in the new account.
it('saves no card of a guest who joins with an order that a gift card pays in part', async () => {
  const { app, placeOrder, placed, userForm } = await openCheckout();
  const gifts = app.inject(GiftCardsService);
  gifts.giftCardForm.patchValue({ number: '6000000000000005' });
  await gifts.applyGiftCard();
  userForm.patchValue({ signUpOptIn: true });
  const password = 'Abcdefghi!';
  app.inject(NewMemberForm).form.patchValue({ birthday: '02292000', password, password2: password });

  await placeOrder.requestToken();
  expect(placed()).not.toBeNull();
  const { user } = await run(app, new SetSavedCards(null, true));
  expect(user.savedCards).toEqual([]);
});

it('waits for the loyalty balance that the guest has just applied', async () => {
  const app = await startApp({ brand: 'solmasa', providers: [menuPageProviders, checkoutProviders] });
  await run(app, new SignIn('ana@example.com', 'sample-password'));
  await startOrder(app, { locationID: '301' });
  await addProduct(app, 'Al Pastor');
  const { isBusy } = app.inject(PlaceOrderService);
  await app.settled();
  // Not awaited on purpose: the service has to be busy from the moment of the call, or a quick
  // press would send the order without the balance.
  const applying = app.inject(LoyaltyBalanceService).apply();
  expect(isBusy()).toBe(true);
  await applying;
  expect(isBusy()).toBe(false);
});

it('charges the card no more than the page said when a gift card was spent elsewhere', async () => {
  const { app, placeOrder, placed, messages } = await openCheckout();
  const gifts = app.inject(GiftCardsService);
  gifts.giftCardForm.patchValue({ number: '6000000000000005' });
  await gifts.applyGiftCard();
  // Stops the press at its validation, after the guest has seen what the gift card pays.
  const release = holdUp(/validate/);
  const paying = placeOrder.requestToken();
  // The balance falls from 500 to 150 cents, so the other card would have to pay up to 350 cents
  // more than the page said. The order must not be sent.
  gifts.giftCards.update(([card]) => [{ ...card, balanceCents: 150 }]);
  release();
  await paying;
  expect([placed(), messages.errorMessage()]).toEqual([null, expect.stringContaining('order has changed')]);
});
