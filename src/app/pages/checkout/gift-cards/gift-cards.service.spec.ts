/*
 * Tests which gift cards the service keeps in the session storage, for which basket they count,
 * how typed and saved cards exclude each other, and what is left after a sign-out. Some tests
 * create the checkout's providers in an injector of their own, so that the checkout can be opened
 * again or destroyed while the app goes on running.
 */
import { EnvironmentInjector, createEnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { SetOrCreateOrder } from '@app/actions/order.actions';
import { InitializeUser, SignIn } from '@app/actions/user.actions';
import { menuPageProviders } from '@app/pages/ordering/menu.providers';
import { HandoffType } from '@app/records/handoff-type';
import { PaymentMethodType } from '@app/records/payment-method-type';
import { addProduct, oldMarket, run, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { checkoutProviders } from '../checkout.providers';
import { PaymentChoiceService } from '../payment/payment-choice.service';
import { GiftCardFormComponent } from './gift-card-form.component';
import { GiftCardsService } from './gift-cards.service';

it.each([
  ['while the guest is there', false],
  ['and none that is read after the guest has left', true],
])('keeps a gift card %s', async (_, isLeft) => {
  const app = await startApp({ providers: menuPageProviders });
  await startOrder(app);
  await addProduct(app);
  // Stands for one visit to the checkout: destroying it ends the visit but not the app.
  const checkout = createEnvironmentInjector(checkoutProviders, app.inject(EnvironmentInjector));
  const giftCards = checkout.get(GiftCardsService);
  giftCards.giftCardForm.patchValue({ number: '6000000000000025', pin: '1234' });

  // Isn't awaited yet, so that the checkout can be destroyed while the balance is still being
  // read.
  const reading = giftCards.applyGiftCard();
  if (isLeft) checkout.destroy();
  await reading;

  expect(sessionStorage.getItem('giftCards')?.includes('1234') ?? false).toBe(!isLeft);
});

it('pays for the basket it was applied to, also after a move, and for no other', async () => {
  const app = await startApp({ providers: menuPageProviders });
  // Each call creates a new service, which has to take its cards from the storage.
  const openCheckout = () =>
    createEnvironmentInjector(checkoutProviders, app.inject(EnvironmentInjector)).get(GiftCardsService);
  await startOrder(app);
  const giftCards = openCheckout();
  giftCards.giftCardForm.patchValue({ number: '6000000000000025', pin: '1234' });
  await giftCards.applyGiftCard();
  expect(openCheckout().giftCards()).toMatchObject([{ pinNumber: '1234' }]);
  // The cards count only for the order ID they were stored with, so the next line also shows that
  // the ID still matches after the move.
  await run(app, new SetOrCreateOrder(oldMarket, HandoffType.pickup));
  expect(openCheckout().giftCards()).toMatchObject([{ pinNumber: '1234' }]);

  // This order has another ID, so the next service drops the cards and clears their entry in the
  // storage.
  await startOrder(app);
  expect(openCheckout().giftCards()).toEqual([]);
  expect(sessionStorage.getItem('giftCards')).toBeNull();
});

it('is either a saved card or the typed one', async () => {
  const app = await startApp({ providers: [menuPageProviders, checkoutProviders] });
  const { giftCardForm } = app.inject(GiftCardsService);
  giftCardForm.controls.savedCardID.setValue(501);
  // Typing a number resets the saved card; choosing a saved card below empties the number and the
  // PIN.
  giftCardForm.patchValue({ number: '6000000000000025', pin: '1234' });
  expect(giftCardForm.value).toMatchObject({ savedCardID: '', number: '6000000000000025', pin: '1234' });
  giftCardForm.controls.savedCardID.setValue(501);
  expect(giftCardForm.value).toMatchObject({ savedCardID: 501, number: '', pin: '' });
});

it('applies the saved card that a member picks', async () => {
  const app = await startApp({ providers: [menuPageProviders, checkoutProviders] });
  await run(app, new SignIn('ana@example.com', 'sample-password'));
  await startOrder(app);
  const form: HTMLElement = TestBed.createComponent(GiftCardFormComponent).nativeElement;
  const cards = await vi.waitUntil(() => form.querySelector('select'));
  cards.selectedIndex = 1;
  // Setting selectedIndex from a script fires no event, so it has to be sent by hand.
  cards.dispatchEvent(new Event('change'));
  await vi.waitFor(() => expect(form.textContent).toContain('Gift Card *0025'));
});

it.each(['while the page is open', 'before it is loaded anew'])(
  'leaves a member’s typed cards to nobody after a sign-out in another tab %s',
  async (when) => {
    const app = await startApp({ providers: [menuPageProviders, checkoutProviders] });
    await run(app, new SignIn('ana@example.com', 'sample-password'));
    await startOrder(app);
    await app.settled();
    const gifts = app.inject(GiftCardsService);
    const choice = app.inject(PaymentChoiceService);
    gifts.giftCardForm.patchValue({ number: '6000000000000025', pin: '1234' });
    await gifts.applyGiftCard();
    choice.creditCardForm.patchValue({ ccNumber: '4242424242424242' });
    choice.changePaymentMethod(PaymentMethodType.creditCard);
    expect(sessionStorage.getItem('giftCards')).toContain('1234');

    // Stands for the sign-out in the other tab. Tabs share the local storage, while the session
    // storage with the cards belongs to this tab alone.
    localStorage.clear();
    if (when === 'while the page is open') {
      // Makes the running app look again at who is signed in, and so notice that the member is
      // gone.
      await run(app, new InitializeUser());
      expect([gifts.giftCards(), choice.creditCardForm.value.ccNumber, choice.paymentType()]).toEqual([
        [],
        '',
        null,
      ]);
    } else {
      // A new app in place of the running one stands for loading the page anew.
      TestBed.resetTestingModule();
      await startApp();
    }
    expect(sessionStorage.getItem('giftCards') ?? '').not.toContain('1234');
  },
);
