/*
 * Presses the button of the checkout in many situations and checks that an order goes out once,
 * with what the guest saw and chose, or not at all with a message that says why. Most tests open a
 * checkout, prepare refusals or hold up a request, call `requestToken()`, and compare `placed()`
 * with the message. Changes made through the store or the page's services are known to this tab,
 * while those made through `OrderService.ask` only reach the backend, as from another device. That
 * difference decides which changes the guest has to see before paying. The last test repeats an
 * order with trouble at each request in turn.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { OrderService } from '@app/core/providers/order.service';
import { ToastService, untilTouched } from '@app/core/messages/toast.service';
import { toCharge } from '@app/records/charge';
import { HandoffType } from '@app/records/handoff-type';
import { Order } from '@app/records/order';
import { OrderItem } from '@app/records/order-item';
import { PaymentMethodType } from '@app/records/payment-method-type';
import { OrderProvider } from '@app/records/providers/order-provider';
import { NewMemberForm } from '@app/pages/account/sign-in/new-member-form';
import { CartService } from '@app/pages/ordering/basket/cart.service';
import { menuPageProviders } from '@app/pages/ordering/menu.providers';
import {
  AddPromoCode,
  AddTip,
  StartOrderForDelivery,
  UpdateToMostCurrentBasket,
} from '@app/actions/order.actions';
import { InitializeUser, SetSavedCards, SignIn } from '@app/actions/user.actions';
import { answerNext } from '@testing/answer-next';
import { openCheckout } from '@testing/checkout';
import { holdUp } from '@testing/hold-up';
import { addProduct, chooseProduct, home, riverside, run, startOrder, typedCard } from '@testing/orders';
import { TestApp, startApp } from '@testing/start-app';
import { meanwhile, tellBackend } from '@testing/tell-backend';
import { hurryTimers } from '@testing/timers';
import { TroubledBackend, troubledBackend, troubles } from '@testing/troubled-backend';
import { Observable, firstValueFrom } from 'rxjs';
import { agreeTo } from '../agreed-basket';
import { checkoutProviders } from '../checkout.providers';
import { CouponService } from '../coupon/coupon.service';
import { GiftCardsService } from '../gift-cards/gift-cards.service';
import { GuestChoicesService } from '../guest-choices.service';
import { HandoffService } from '../handoff/handoff.service';
import { QuestionsService } from '../questions/questions.service';
import { CardTokensService } from '../payment/card-tokens.service';
import { ReadyTimeService, noTimes } from '../ready-time/ready-time.service';
import { TipService } from '../tip/tip.service';
import { PlaceOrderService } from './place-order.service';

it('leads from the press to the confirmation, however often the guest presses', async () => {
  const { app, placeOrder, placed, totalCents } = await openCheckout();

  // Both presses start before either has finished, so the second one meets an order that is
  // already being placed.
  await Promise.all([placeOrder.requestToken(), placeOrder.requestToken()]);

  expect(placed()).toMatchObject({ totalCents });
  await vi.waitFor(() => expect(app.inject(Router).url).toBe(`/checkout/confirmation/${placed()!.orderID}`));
  // The basket is let go only after the order is placed. If it stayed in the store, the guest
  // could find the paid order there again.
  await vi.waitFor(() => expect(app.store.snapshot.order.order).toBeNull());
});

it('marks all that is missing at the first press, and names one thing after the other', async () => {
  const { app, placeOrder, placed, messages, userForm, choice } = await openCheckout(HandoffType.curbside);
  // Curbside adds the car form, so that contact, car and payment can all be wrong at the same
  // time.
  const { curbsideForm } = app.inject(QuestionsService);
  const press = async () => {
    await placeOrder.requestToken();
    // Guests who look away while their order is sent don't miss it.
    expect(app.inject(ToastService).toasts()).toEqual([expect.objectContaining({ delay: untilTouched })]);
    return [messages.errorMessage(), messages.paymentFault()];
  };

  // Too few digits for a phone number, and a month 13.
  userForm.patchValue({ phoneNumber: '614555' });
  choice.creditCardForm.patchValue({ ccExpiration: '13/40' });
  const cardFault = 'Please check your card information.';
  // The general message names the first fault only, while the payment section shows its own fault
  // from the first press on.
  expect(await press()).toEqual(['Please fill out all contact info', cardFault]);
  const marked = [userForm.controls.phoneNumber, curbsideForm, choice.creditCardForm.controls.ccExpiration];
  // Untouched fields look fine to the guest even if they are invalid, so the press has to touch
  // all of them, also those that its message doesn't name yet.
  expect(marked.map(({ touched, invalid }) => touched && invalid)).toEqual([true, true, true]);

  // A blank counts as no name. The car fields below are held to the same rule.
  userForm.patchValue({ phoneNumber: '6145550100', firstName: ' ' });
  expect(await press()).toEqual(['Please fill out all contact info', cardFault]);
  userForm.patchValue({ firstName: 'Ana' });
  const describeCar = (text: string) =>
    Object.values(curbsideForm.controls).forEach((control) => control.setValue(text));
  describeCar(' ');
  expect(await press()).toEqual(['Please fill out your car information', cardFault]);
  describeCar('Red');
  expect(await press()).toEqual([cardFault, cardFault]);
  choice.changePaymentMethod(PaymentMethodType.giftCard);
  const giftCardFault = 'Please enter a gift card number';
  // Contact and car are complete now, so the fault of the payment is the general message too.
  expect(await press()).toEqual([giftCardFault, giftCardFault]);
  const { giftCardForm, mustApply } = app.inject(GiftCardsService);
  // Nothing has been typed, so there is no card to apply. Once a number is in the form, the
  // message stays the same but `mustApply` turns true.
  expect(mustApply()).toBe(false);
  giftCardForm.patchValue({ number: '6000000000000025' });
  expect(await press()).toEqual([giftCardFault, giftCardFault]);
  expect(mustApply()).toBe(true);
  expect(placed()).toBeNull();
});

/**
 * Prepares the backend to refuse the next `count` requests that match `call`; the requests after
 * them are answered as usual.
 */
const refusal = (call: string, message: string, count = 1) =>
  answerNext({ call, status: 400, body: { code: 1, num: 1, message }, count });
/**
 * The message for a change that failed without a text of its own for the guest.
 */
const notMade = expect.stringContaining('your order has not been sent');

// Each case gives the part of the address to refuse, the choice to make and the message to expect.
// Coupon and pickup pass on the backend's words, the latter with the status behind them; tip and
// quantity get the general message.
it.each<[string, string, (app: TestApp) => unknown, unknown]>([
  [
    'coupon',
    'coupon',
    (app) => {
      const coupon = app.inject(CouponService);
      coupon.promoCode.setValue('TENOFF');
      return coupon.addPromoCode();
    },
    'Not today.',
  ],
  ['tip', 'tip', (app) => app.inject(TipService).addTip(20), notMade],
  [
    'way to pick up',
    'deliverymode',
    (app) => app.inject(HandoffService).changePickupMethod(HandoffType.driveThru),
    'Not today. 400',
  ],
  [
    'quantity',
    'products',
    (app) => {
      const [line] = app.store.snapshot.order.order!.items;
      app.inject(CartService).changeQuantity(line, 2);
    },
    notMade,
  ],
])('sends no order without the %s that was chosen just before', async (_choice, call, choose, message) => {
  const { app, placeOrder, placed, messages } = await openCheckout();
  await refusal(`PUT .*${call}`, 'Not today.');

  // The promise is dropped on purpose. The press has to find the running change by itself and wait
  // for how it ends.
  choose(app);
  await placeOrder.requestToken();
  expect([placed(), messages.errorMessage()]).toEqual([null, message]);

  // The guest has been told, so the second press sends the order without the refused choice.
  await placeOrder.requestToken();
  expect(placed()).not.toBeNull();
});

it('is not held up by a tip that the app has suggested', async () => {
  const { app, placeOrder, placed } = await openCheckout();
  await refusal('PUT .*tip', 'Not today.');
  // Goes to the store directly and not through `TipService`, so it doesn't count as the guest's
  // choice. Its refusal costs the tip, but not the order.
  app.store.tryRun(new AddTip(2));
  await placeOrder.requestToken();
  expect(placed()).toMatchObject({ tipCents: 0 });
});

// Goes through an answer that can't be saved, one that the backend misses, and one that is saved
// at the second try.
it('sends no order without an answer that the guest has given', async () => {
  const { app, placeOrder, placed, messages } = await openCheckout();
  const questions = app.inject(QuestionsService);
  const [{ label }] = questions.customFields();
  const allergies = questions.customFieldsForm.controls[label];
  allergies.setValue('Nuts');

  // Two refusals, because one alone doesn't stop the order, as the end of this test shows.
  await refusal('PUT .*customfields', 'Not today.', 2);
  await placeOrder.requestToken();
  expect([placed(), messages.errorMessage()]).toEqual([null, expect.stringContaining(`"${label}"`)]);

  allergies.setValue('');
  allergies.markAsDirty();
  await refusal('PUT .*customfields', 'Not today.', 2);
  // Makes every question required for this service object only. The fields still come from the
  // store's order, so their labels match the backend's message.
  Object.defineProperty(questions, 'customFields', {
    value: () =>
      app.store.snapshot.order.order!.location.customFields!.map((each) => ({ ...each, required: true })),
  });
  // The backend may ask for the answer when it validates the basket or only when the order is
  // submitted. Both have to lead the guest to the same field.
  for (const step of ['validate', 'submit']) {
    // Clears what the round before has marked; otherwise the second round would pass without doing
    // anything.
    allergies.setErrors(null);
    allergies.markAsUntouched();
    await refusal(step, `Please fill in "${label}".`);
    await placeOrder.requestToken();
    expect(messages.errorMessage()).toContain('Please fill in');
    expect([allergies.touched, allergies.errors]).toEqual([true, { required: true }]);
    // The refusal is about a question, so the payment section must not show it as a fault of the
    // card.
    expect(messages.paymentFault()).toBe('');
  }

  allergies.setValue('Nuts');
  // A single refusal this time. The order still carries the answer, so it was sent again within
  // the same press.
  await refusal('PUT .*customfields', 'Not today.');
  await placeOrder.requestToken();
  expect(placed()!.customFields).toContainEqual(expect.objectContaining({ label, value: 'Nuts' }));
});

it('sends no order for another day than the one that the guest has marked', async () => {
  const { app, placeOrder, placed, messages } = await openCheckout();
  const readyTime = app.inject(ReadyTimeService);
  // Just before midnight, "as soon as possible" is tomorrow.
  const [, , day, dayAfter] = readyTime.availableDates()!;
  await readyTime.onDateChange(day);
  await answerNext({ call: 'GET .*availabletimes', status: 200, body: { times: [] } });
  // The day has no times, so nothing can be set in the basket for it.
  await readyTime.onDateChange(dayAfter);

  await placeOrder.requestToken();
  expect([placed(), messages.errorMessage()]).toEqual([null, noTimes]);
  // The page marks one day while the basket still says as soon as possible. Sending it now would
  // have the food made on a day that the guest didn't choose.
  expect([readyTime.selectedDate(), app.store.snapshot.order.order!.isASAP]).toEqual([dayAfter, true]);

  // The time that the app suggests for the day.
  await refusal('PUT .*timewanted', 'Not then.');
  await readyTime.onDateChange(day);
  await placeOrder.requestToken();
  expect([placed(), messages.errorMessage()]).toEqual([null, expect.stringContaining('cannot be made at')]);

  // Choosing the same day again tries its time once more. This time it isn't refused, which clears
  // the way for the order.
  await readyTime.onDateChange(day);
  await placeOrder.requestToken();
  expect(placed()).not.toBeNull();
});

it('shows the times of now when the restaurant has closed since the page was opened', async () => {
  const { app, placeOrder, placed } = await openCheckout();
  const readyTime = app.inject(ReadyTimeService);
  const closed = { code: 218, num: 218, message: 'Riverside is closed.' };
  // Validation is where the closing comes to light: the page was opened while the restaurant still
  // took orders.
  await answerNext({ call: 'POST .*validate', status: 400, body: closed });
  await answerNext({ call: 'GET .*availabletimes', status: 200, body: { times: [] } });

  await placeOrder.requestToken();
  expect(placed()).toBeNull();
  // The times are loaded after the refusal, possibly when the press is already over. An empty list
  // replaces the ones that no longer hold.
  await vi.waitFor(() => expect(readyTime.availableTimes()).toEqual([]));
});

it('keeps everything after a refusal, and takes the next card', async () => {
  const { app, placeOrder, placed, messages, userForm } = await openCheckout();
  const message = 'This transaction has been declined.';
  await answerNext({ call: 'submit', status: 400, body: { code: 7, num: 7, message } });

  await placeOrder.requestToken();
  expect(messages.errorMessage()).toContain('declined');
  // Clearing the message, as when the toast is closed, must leave the fault next to the card
  // fields in place.
  messages.clear();
  expect(messages.paymentFault()).toContain('declined');
  // If the loading state stayed on, the guest couldn't press again with another card.
  expect([placed(), placeOrder.isLoading()]).toEqual([null, false]);
  expect(userForm.value.firstName).toBe('Ana');
  expect(app.store.snapshot.order.order!.items).toHaveLength(1);

  const next = { paymentType: PaymentMethodType.creditCard, cardLastFour: '4444' };
  // Stands for the guest's next card. Its last digits must turn up in the dispatched action, which
  // shows that the second press asks for the card anew and doesn't reuse the declined one.
  vi.spyOn(app.inject(CardTokensService), 'prepare').mockResolvedValue(next);
  const dispatch = vi.spyOn(app.store, 'dispatch');
  await placeOrder.requestToken();
  expect(placed()).not.toBeNull();
  expect(dispatch).toHaveBeenCalledWith(
    expect.objectContaining({ cardDetails: expect.objectContaining(next) }),
  );
});

it('asks again how to pay when the order has become a delivery, which isn’t paid in cash', async () => {
  const { app, placeOrder, placed, messages, choice } = await openCheckout();
  // Cash is chosen while the order is still one that can be paid that way. The choice must not
  // outlive the change to a delivery.
  choice.changePaymentMethod(PaymentMethodType.cash);
  await startOrder(app, { handoffType: HandoffType.delivery, address: home });
  await addProduct(app);
  await app.settled();

  await placeOrder.requestToken();
  expect([messages.errorMessage(), placed()]).toEqual(['Please select a payment type', null]);
});

it('charges what the guest sees', async () => {
  const { app, placeOrder, placed, messages, totalCents } = await openCheckout();
  const { orderID } = app.store.snapshot.order.order!;
  // The tip changes as if in another tab.
  const tip$ = app.inject(OrderService).ask((vendor) => vendor.setTip(null, orderID, 5));
  await firstValueFrom(tip$);

  await placeOrder.requestToken();
  // The refusal also brings the new total to the page, so the guest can agree to it with the next
  // press.
  expect(messages.errorMessage()).toContain('Your order has changed');
  expect(placed()).toBeNull();

  // A change that the guest made in this tab may still be running.
  app.store.dispatch(new AddTip(7));
  await placeOrder.requestToken();
  // The tip of 7 replaces the 5 from elsewhere: the total is the first one plus 700 cents, not
  // plus 1200.
  expect(placed()).toMatchObject({ tipCents: 700, totalCents: totalCents + 700 });
});

it('charges at the first press although the menu was published anew', async () => {
  const { placeOrder, placed, totalCents } = await openCheckout();
  // A new menu alone changes no price in this basket, so it is no reason to ask the guest again.
  await meanwhile('publish-menu');
  await placeOrder.requestToken();
  expect(placed()).toMatchObject({ totalCents });
});

/** Changes the basket as another tab does, of which this one only hears with its next answer. */
function elsewhere(app: TestApp, change: (vendor: OrderProvider, basket: Order) => Observable<unknown>) {
  // Uses the order that this tab knows, but leaves the store as it is: the answer goes to the
  // caller only.
  const { order } = app.store.snapshot.order;
  return firstValueFrom(app.inject(OrderService).ask((vendor) => change(vendor, order!)));
}

// The guest's tip is a change that needs no question, but its answer carries the whole basket.
// What others changed in it has to be told apart from the tip.
it.each<[string, (vendor: OrderProvider, basket: Order, dish: OrderItem) => Observable<unknown>]>([
  ['dish', (vendor, { orderID }, dish) => vendor.addToOrder(dish, orderID, null)],
  ['quantity', (vendor, { orderID, items }) => vendor.updateBasketItem(items[0], orderID, null, 5)],
  ['coupon', (vendor, { orderID }) => vendor.removeCoupon(orderID)],
])('charges no %s that comes along with the answer to the guest’s tip', async (_what, change) => {
  const { app, placeOrder, placed, messages } = await openCheckout();
  // Gives the last case a coupon to remove, which would raise the price.
  await run(app, new AddPromoCode('TENOFF'));
  const dish = await chooseProduct(app, 'Onion Rings');
  // Keeps the tip on its way until the other change is in the basket, so that its answer brings
  // both at once.
  const release = holdUp(/tip/);
  app.inject(TipService).addTip(20);
  const paying = placeOrder.requestToken();
  await elsewhere(app, (vendor, basket) => change(vendor, basket, dish));
  release();
  await paying;
  expect([placed(), messages.errorMessage()]).toEqual([null, expect.stringContaining('order has changed')]);

  // The page shows it now.
  const { totalCents } = app.store.snapshot.order.order!;
  // The refused press has put the new basket on the page. The same content is now what the guest
  // has seen, and it is charged in full.
  await placeOrder.requestToken();
  expect(placed()).toMatchObject({ totalCents });
});

it.each([
  ['brinworth', riverside, 'The Brinworth'],
  ['brinworth-novadine', riverside, 'The Brinworth'],
  ['brinworth-itwercs', riverside, 'The Brinworth'],
  ['solmasa', '301', 'Al Pastor'],
])('asks nobody who orders alone and presses at once after the last change: %s', async (brand, id, dish) => {
  const app = await startApp({ brand, providers: [menuPageProviders, checkoutProviders] });
  await startOrder(app, { locationID: id });
  await addProduct(app, dish);
  await addProduct(app, dish === 'Al Pastor' ? 'Churros' : 'Apple Slaw');
  const choices = app.inject(GuestChoicesService);
  const tip = app.inject(TipService);
  await app.settled();
  // The basket as the page showed it before the last changes. It is kept here because the store
  // will hold a newer one by the time of the check.
  const shown = { order: app.store.snapshot.order.order!, coveredCents: 0 };

  // Neither change is awaited, as if the guest pressed right after making them.
  app.inject(CartService).changeQuantity(shown.order.items[0], 3);
  // The last brand gets no tip from the guest here, but one above zero is still expected below:
  // there the app sets the usual tip itself.
  if (brand !== 'solmasa') tip.addTip(20);
  // Waits for the running changes and returns those the guest made, so that `agreeTo` can tell
  // them from foreign ones.
  const own = await choices.settle();

  const order = app.store.snapshot.order.order!;
  expect([order.items.map(({ quantity }) => quantity).sort(), order.tipCents > 0]).toEqual([[1, 3], true]);
  // The basket differs from the shown one only by the guest's own changes, so it is accepted
  // without a question.
  expect(agreeTo(shown, { order, coveredCents: 0 }, own)).toMatchObject({ order });
});

it('lets guests see the usual tip before they pay', async () => {
  const app = await startApp({ brand: 'solmasa', providers: [menuPageProviders, checkoutProviders] });
  await startOrder(app, { locationID: '301' });
  await addProduct(app, 'Al Pastor');
  const release = holdUp(/tip/);
  const { isBusy } = app.inject(PlaceOrderService);
  // Creating the service is enough to have the usual tip requested, and the press has to wait for
  // it from then on.
  app.inject(TipService);
  expect(isBusy()).toBe(true);
  release();
  await app.settled();
  expect([isBusy(), app.store.snapshot.order.order!.tipCents > 0]).toEqual([false, true]);
});

// Both tips come to 299 cents. It makes no difference who added them, since an open wallet can't
// show a new total.
it.each<[string, (app: TestApp) => unknown]>([
  ['the guest', (app) => app.inject(TipService).addTip(20)],
  [
    'another tab',
    (app) => {
      const { orderID } = app.store.snapshot.order.order!;
      return firstValueFrom(app.inject(OrderService).ask((vendor) => vendor.setTip(null, orderID, 2.99)));
    },
  ],
])('charges only what an open wallet of the browser shows if %s adds a tip', async (_who, addTip) => {
  const { app, placeOrder, placed, messages, totalCents } = await openCheckout();
  const card = { token: 'sample-4242-wallet', cardType: 'Visa', cardLastFour: '4242', zipCode: '43215' };
  const charge = toCharge({ ...card, expirationMonth: 12, expirationYear: 2040, isDigitalWallet: true });
  const answer = vi.fn();

  // From here on, the amount in the wallet is what the guest agrees to.
  placeOrder.openWallet();
  await addTip(app);
  await placeOrder.payWithWallet(charge, answer);
  expect([placed(), messages.errorMessage()]).toEqual([null, expect.stringContaining('order has changed')]);
  // The wallet waits for an answer, so a refused order has to report false, and just once.
  expect(answer).toHaveBeenCalledExactlyOnceWith(false);

  // Opened again, the wallet shows the total with the tip, and the same charge is accepted.
  placeOrder.openWallet();
  await placeOrder.payWithWallet(charge, answer);
  expect(placed()).toMatchObject({ totalCents: totalCents + 299 });
  expect(answer).toHaveBeenLastCalledWith(true);
});

// The basket is checked before the card is, so it must be compared once more after that. What
// counts is what the guest saw at the press.
it('charges no dish that a friend adds while the card is being checked', async () => {
  const { app, placeOrder, placed, messages } = await openCheckout();
  const { orderID } = app.store.snapshot.order.order!;
  const dish = await chooseProduct(app);
  vi.spyOn(app.inject(CardTokensService), 'prepare').mockImplementation(async (paymentType) => {
    await firstValueFrom(app.inject(OrderService).ask((vendor) => vendor.addToOrder(dish, orderID, null)));
    // Brings the friend's dish into this tab's store too. A check against the store's current
    // basket alone would find no difference.
    await run(app, new UpdateToMostCurrentBasket(null));
    return { paymentType };
  });
  await placeOrder.requestToken();
  expect([placed(), messages.errorMessage()]).toEqual([null, expect.stringContaining('order has changed')]);
});

it('sends nothing for a member who has signed out in another tab meanwhile', async () => {
  const { app, placeOrder, placed, messages } = await openCheckout();
  await run(app, new SignIn('ana@example.com', 'sample-password'));
  await app.settled();
  // Holds the press at its validation, so that the member signs out between the press and the
  // payment.
  const release = holdUp(/validate/);

  const paying = placeOrder.requestToken();
  localStorage.clear();
  // Reads the user again from the emptied storage, which is how this tab learns of the sign-out.
  await run(app, new InitializeUser());
  release();
  await paying;

  expect(messages.errorMessage()).toContain('signed out');
  // The basket outlives the sign-out: the guest can sign in again or go on without an account.
  expect([placed(), app.store.snapshot.order.order!.items.length]).toEqual([null, 1]);
});

it.each([
  [true, ['4444']],
  [false, []],
])('keeps the new card of a member who has ticked that: %s', async (isTicked, kept) => {
  const { app, choice, placeOrder, placed } = await openCheckout();
  await run(app, new SignIn('newcomer@example.com', 'sample-password'));
  await app.settled();
  // Another number than the one the checkout was opened with, so the digits in the list show that
  // it is this card that was kept.
  choice.creditCardForm.patchValue({ ccNumber: '5555555555554444', ccSave: isTicked });

  await placeOrder.requestToken();

  expect(placed()).not.toBeNull();
  // Loads the list from the backend, so the test sees what was really saved and not just what the
  // tab assumes.
  const { user } = await run(app, new SetSavedCards(app.store.snapshot.user.user!.userID, true));
  expect(user.savedCards!.map(({ lastFourDigits }) => lastFourDigits)).toEqual(kept);
});

/**
 * Pays for the basket behind this tab's back: its store still holds the order as open.
 */
const placeElsewhere = (app: TestApp) =>
  elsewhere(app, (vendor, { orderID }) => vendor.submitPaymentAsGuest(orderID, typedCard, 0, false, null));

// Signing up comes before the order is sent, so the guest may already have an account when the
// order turns out to be gone. The message has to speak of the order.
it.each([
  ['Your order has expired', () => tellBackend('reset')],
  ['Your order has already been placed', placeElsewhere],
  [
    'check your e-mail for a confirmation',
    async (app: TestApp) => {
      await placeElsewhere(app);
      // The order was placed, but looking it up doesn't bring it back, so the guest can only be
      // pointed to the e-mail.
      await answerNext({ call: 'GET .*/olo/orders/' });
    },
  ],
])('tells a guest who joins with an order that is gone: %s', async (text, close) => {
  const { app, placeOrder, messages, userForm } = await openCheckout();
  const { orderID } = app.store.snapshot.order.order!;
  const password = 'Abcdefghi!';
  userForm.patchValue({ signUpOptIn: true });
  app.inject(NewMemberForm).form.patchValue({ birthday: '02292000', password, password2: password });

  await close(app);
  await placeOrder.requestToken();

  expect(messages.errorMessage()).toContain(text);
  // A basket that is gone must leave the store in all three cases, or each further press would
  // fail in the same way.
  expect([placeOrder.isLoading(), app.store.snapshot.order.order]).toEqual([false, null]);
  // Only the second text contains "placed". That guest is led to the confirmation of the order;
  // the others go to the start page.
  const url = text.includes('placed') ? `/checkout/confirmation/${orderID}` : '/';
  await vi.waitFor(() => expect(app.inject(Router).url).toBe(url));
});

it('remembers for the next order that couriers came, and not the restaurant’s own drivers', async () => {
  const { app, placeOrder, placed } = await openCheckout(HandoffType.delivery, home);
  await run(app, new SignIn('ana+courier@example.com', 'sample-password'));
  // Replaces the delivery by the restaurant's own drivers, with which the checkout was opened, by
  // one with couriers to the same address.
  await run(app, new StartOrderForDelivery('107', HandoffType.dispatch, home));
  await app.settled();

  await placeOrder.requestToken();

  await vi.waitFor(() => expect(placed()).toMatchObject({ handoffType: HandoffType.dispatch }));
  // Couriers are saved as a "delivery" too. Only the two flags of the location tell the next order
  // which kind it was.
  await vi.waitFor(() =>
    expect(app.store.snapshot.location.userSavedAddress).toMatchObject([
      {
        orderType: 'delivery',
        address: { city: 'Columbus', state: 'OH' },
        location: { supportsDelivery: false, supportsDispatch: true },
      },
    ]),
  );
});

it('shows a placed order even if the device can’t store anything more', async () => {
  const { app, placeOrder, placed, messages } = await openCheckout();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const keep = Storage.prototype.setItem;
  // A plain function, because an arrow function has no `this` of its own: the storage that was
  // called has to be passed on to the real `setItem`.
  vi.spyOn(Storage.prototype, 'setItem').mockImplementation(function (this: Storage, key, value) {
    // Storage works until the order is placed and fails from then on, so the trouble hits only
    // what is written after the payment.
    if (placed()) throw new DOMException('', 'QuotaExceededError');
    keep.call(this, key, value);
  });

  await placeOrder.requestToken();

  // The order is paid. An error now could lead the guest to order a second time, so the failure
  // stays silent and the confirmation opens.
  expect(messages.errorMessage()).toBe('');
  await vi.waitFor(() => expect(app.inject(Router).url).toContain(placed()!.orderID));
});

it('tells the driver and the restaurant what the guest has written', async () => {
  const { app, placeOrder, placed } = await openCheckout(HandoffType.delivery, home);
  const handoff = app.inject(HandoffService);
  expect(handoff.specialInstruction.value).toBe('Blue door');
  handoff.specialInstruction.setValue('Ring twice');
  // `setValue` leaves a control pristine. Typing in the page would mark it as dirty, so the test
  // does that itself.
  handoff.specialInstruction.markAsDirty();
  const questions = app.inject(QuestionsService);
  questions.answerTo(questions.customFields()[0]).setValue('Nuts');

  await placeOrder.requestToken();

  expect(placed()!.deliveryAddress).toMatchObject({ specialInstructions: 'Ring twice' });
});

it.each([
  'is out of order',
  'refuses a change',
  'does as asked, but is cut off',
  'does as asked, but reports an error',
])(
  'sends and charges once what the guest wants, whichever request finds a vendor that %s',
  { timeout: 300_000 },
  async (trouble) => {
    // The troubles are expected, and their log entries from all the rounds would bury a real
    // failure.
    for (const level of ['log', 'warn', 'error'] as const) vi.spyOn(console, level).mockReturnValue();
    // Each round places a whole order and troubles the request at the next position: the first,
    // then the second, and so on. The number of requests needn't be known.
    for (let position = 0, isOver = false; !isOver; position++) {
      // Every round needs a new app and an empty session, or the basket of the round before would
      // change which request is at `position`.
      TestBed.resetTestingModule();
      sessionStorage.clear();
      const checkout = await openCheckout(HandoffType.delivery, home, troubledBackend);
      const { app, placeOrder, placed, messages } = checkout;
      const handoff = app.inject(HandoffService);
      const tip = app.inject(TipService);
      const backend = app.inject(TroubledBackend);
      const questions = app.inject(QuestionsService);
      const [allergies] = questions.customFields();
      const { label } = allergies;
      questions.answerTo(allergies).setValue('Nuts');
      handoff.specialInstruction.setValue('Ring twice');
      handoff.specialInstruction.markAsDirty();
      // Waiting times between tries would add up over all the rounds. The timers are hurried only
      // once the checkout is open.
      hurryTimers();

      backend.expect(position, troubles[trouble]);
      // One trouble may cost the guest a press or more, but within five presses the order has to
      // be through.
      for (let attempts = 0; !placed() && attempts < 5; attempts++) {
        // A tip that was refused is no longer selected, so the guest chooses it again. If it is
        // still selected, choosing it again would only add a request.
        if (tip.selectedTip() !== 20) tip.addTip(20);
        await placeOrder.requestToken();
        // An order that went through shows no error. Otherwise the text must be a sentence for
        // guests, without markup or paths: "Not today." fits, and so does "Not today. 400".
        expect(messages.errorMessage(), backend.troubled).toMatch(
          placed() ? /^$/ : /^[A-Z][^<>/]+\.( \d+)?$/,
        );
        // Checked after each press. Even if the backend took the payment and its answer was lost,
        // the next press must not make it two, and no payment may exist without `placed()` knowing
        // of it.
        expect(backend.payments, backend.troubled).toBe(placed() ? 1 : 0);
      }

      // The trouble may delay the tip, the note for the driver and the answer, but none of them
      // may be missing from the order.
      expect(placed(), backend.troubled).toMatchObject({
        tipCents: 299,
        deliveryAddress: { specialInstructions: 'Ring twice' },
        customFields: expect.arrayContaining([expect.objectContaining({ label, value: 'Nuts' })]),
      });
      // Nothing was troubled, so the order needed fewer requests than `position`: each of them has
      // had its turn.
      isOver = !backend.troubled;
      // The next round opens its checkout with real timers again, and `hurryTimers()` finds them
      // as it did in the first round.
      vi.mocked(setTimeout).mockRestore();
      vi.mocked(setInterval).mockRestore();
    }
  },
);
