/*
 * Runs the whole checkout page against the sample backend and compares the store, the forms, the
 * dialogs and the text of the page. The shared path is open(), which starts the app, begins an
 * order, adds a dish and only then creates the component, because the page's constructor reads the
 * order at once. Tests that must step in between, for example to let the order expire, go through
 * these steps themselves. Answers that differ from the sample data are queued with answerNext
 * before the request that shall receive them, and what arrives later is awaited with vi.waitFor.
 */
import { TestBed } from '@angular/core/testing';
import { ToastService } from '@app/core/messages/toast.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { HandoffType } from '@app/records/handoff-type';
import { PaymentMethodType } from '@app/records/payment-method-type';
import { menuPageProviders } from '@app/pages/ordering/menu.providers';
import { ReorderPastOrder, SetOrCreateOrder } from '@app/actions/order.actions';
import { SignIn } from '@app/actions/user.actions';
import { OloAPIService } from '@app/integrations/olo/olo-api.service';
import { brinworth } from '@sample-backend/brands/brinworth/brinworth';
import { answerNext } from '@testing/answer-next';
import { dialogText, press } from '@testing/dialogs';
import { holdUp } from '@testing/hold-up';
import { addProduct, home, placeOrder, riverside, run, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { tellBackend } from '@testing/tell-backend';
import { firstValueFrom } from 'rxjs';
import { CheckoutPageComponent } from './checkout-page.component';
import { ContactService } from './contact/contact.service';
import { HandoffService } from './handoff/handoff.service';
import { PaymentChoiceService } from './payment/payment-choice.service';
import { QuestionsService } from './questions/questions.service';
import { ReadyTimeService } from './ready-time/ready-time.service';

const { pickup, curbside, dineIn } = HandoffType;

/** Opens the checkout of an order with one dish. */
async function open(handoffType: HandoffType, path = '/', locationID?: string, brand?: string) {
  // In the app the route supplies menuPageProviders, so they have to be passed here. The services
  // of the checkout itself come with the component.
  const app = await startApp({ brand, path, providers: [menuPageProviders] });
  // The order and its dish must exist before the component does. Without products the page would
  // leave for the menu or the list of restaurants.
  await startOrder(app, { handoffType, locationID });
  await addProduct(app);
  // The component provides these services, so the page's own instances are found through the
  // injector of its element.
  const { injector, nativeElement } = TestBed.createComponent(CheckoutPageComponent).debugElement;
  await app.settled();
  return {
    app,
    page: nativeElement as HTMLElement,
    contact: injector.get(ContactService),
    questions: injector.get(QuestionsService),
    choice: injector.get(PaymentChoiceService),
  };
}

// Moves a curbside order from riverside to northgate and back. What was typed for one restaurant
// must not reach the other, but has to be there again on return.
it('asks for what the restaurant needs to which the order has moved', async () => {
  const { app, questions, choice } = await open(curbside);
  const { ccStreetAddress, ccCity } = choice.creditCardForm.controls;
  // A function, so that each call reads the store and the forms anew.
  const state = () => ({
    back: app.store.snapshot.app.backRoute,
    car: questions.curbsideInfo.curbsideInfo,
    isAddressWanted: ccStreetAddress.invalid && ccCity.invalid,
  });
  // Expected twice: before the move and after the return.
  const atRiverside = {
    back: '/menu/riverside',
    car: { make: 'Volvo', model: '', color: '' },
    isAddressWanted: false,
  };
  questions.curbsideForm.controls['make'].setValue('Volvo');
  choice.creditCardForm.patchValue({ ccBillingCountry: 'CA' });
  choice.changePaymentMethod(PaymentMethodType.creditCard);
  expect(state()).toEqual(atRiverside);

  // The page stays open during the move, so its forms have to follow the store.
  await run(app, new SetOrCreateOrder('northgate', curbside));
  // Volvo doesn't count here: northgate's own field, license-plate, is still empty. Once it is
  // filled, the car consists of { 'license-plate': 'OH 1' } alone.
  expect(() => questions.check()).toThrow('car information');
  questions.curbsideForm.controls['license-plate'].setValue('OH 1');
  expect(() => questions.check()).not.toThrow();
  expect(state()).toEqual({
    back: '/menu/northgate',
    car: { 'license-plate': 'OH 1' },
    isAddressWanted: true,
  });

  // The make is back, but model and color are still '', so the check throws again although the
  // state equals the earlier one.
  await run(app, new SetOrCreateOrder('riverside', curbside));
  expect(() => questions.check()).toThrow('car information');
  expect(state()).toEqual(atRiverside);
  // The country belongs to the payment and not to a restaurant, so CA outlasts both moves.
  expect(choice.creditCardForm.value.ccBillingCountry).toBe('CA');
});

it("applies a link's coupon also where tables have no field for codes", async () => {
  // Copies the sample settings and switches off one of them. The answer must be queued before
  // open(), as the app reads its settings when it starts.
  const data = { ...brinworth.collections.main_settings, allow_coupon_codes: false };
  await answerNext({ call: 'main_settings', status: 200, body: { data } });
  // Must be stored before the page opens, because the page creates CouponService in its
  // constructor to have the coupon applied.
  sessionStorage.setItem('coupon', 'TENOFF');
  const { app } = await open(dineIn, '/?mode=tableside&location=101&tablenumber=5');
  expect(app.store.snapshot.order.order!.appliedCouponCode).toBe('TENOFF');
});

it('shows tables what everybody has to answer, also where they are asked nothing else', async () => {
  const { page } = await open(dineIn, '/?mode=tableside&location=108&tablenumber=5', '108');
  await vi.waitFor(() => expect(page.textContent).toContain('Name to call*'));
});

it('shows members their rewards at tables that are asked nothing', async () => {
  const path = '/?mode=tableside&location=101&tablenumber=5';
  const { app, page } = await open(pickup, path, '101', 'brinworth-novadine');
  // The member signs in when the page is already open, so the rewards have to appear without
  // opening it again.
  await run(app, new SignIn('ana+table@example.com', 'sample-password'));
  // Hides the imported press, which belongs to dialogs. Until the button exists, find() gives
  // undefined and click() throws, which makes waitFor try again.
  const press = (name: string) =>
    vi.waitFor(() => {
      const buttons = [...page.querySelectorAll('button')];
      // Line breaks and indentation of a template end up in textContent, so runs of blanks are
      // reduced to one before the names are compared.
      buttons.find(({ textContent }) => textContent!.replace(/\s+/g, ' ').trim() === name)!.click();
    });
  await press('Redeem $5 Off');
  await vi.waitFor(() => expect(app.store.snapshot.order.order!.appliedRewards).toHaveLength(1));
});

it('shows at once what answers and a sign-out change in its forms', async () => {
  const { page, questions, contact } = await open(pickup, '/', '102');
  // Looks the box up on each call, so it doesn't hold on to an element that has since been
  // replaced.
  const box = () => page.querySelector<HTMLInputElement>('app-answer-field [type=checkbox]');
  const state = () => [!!box()?.checked, !!page.querySelector('#sign-up .fields')];
  await vi.waitFor(() => expect(box()).not.toBeNull());
  // The box is ticked through the page and the opt-in through its form, so both directions are
  // covered.
  box()!.click();
  contact.userForm.patchValue({ signUpOptIn: true });
  await vi.waitFor(() => expect(state()).toEqual([true, true]));

  // Both forms change from code here, without an event in the page, and the page still has to show
  // it.
  questions.customFieldsForm.reset();
  contact.userForm.patchValue({ signUpOptIn: false });
  await vi.waitFor(() => expect(state()).toEqual([false, false]));
});

it.each([
  ['none', 'Join now when you order.'],
  ['novadine', 'Join now to earn rewards when you order.'],
])('promises rewards where there are some (%s)', async (loyalty_provider, expected) => {
  // Only the loyalty provider differs between the two cases, so the text can depend on nothing
  // else.
  const data = { ...brinworth.collections.vendor_setup, loyalty_provider };
  await answerNext({ call: 'vendor_setup', status: 200, body: { data } });
  const { page } = await open(pickup, '/', undefined, 'brinworth-plain');
  await vi.waitFor(() => expect(page.querySelector('.join')?.textContent?.trim()).toBe(expected));
});

const contact = ['First Name', 'Enter email address', '(_ _ _) _ _ _-_ _ _ _'];

it.each([
  ['brinworth', contact],
  ['brinworth-novadine', contact],
  ['brinworth-tastyigniter', contact],
  ['brinworth-itwercs', ['First Name']],
])('asks a table of %s for all that its vendor needs', async (brand, fields) => {
  const { page } = await open(pickup, '/?mode=tableside&location=101&tablenumber=5', '101', brand);
  // Waits for the right number of fields and hands them on. With fewer or more, the expectation
  // throws and waitFor looks again.
  const inputs = await vi.waitFor(() => {
    const found = page.querySelectorAll<HTMLInputElement>('.fields input');
    expect(found).toHaveLength(fields.length);
    return [...found];
  });
  // Compares the order of the fields, too.
  expect(inputs.map(({ placeholder }) => placeholder)).toEqual(fields);
});

it('says that an order has expired, and leads to the restaurants', async () => {
  const app = await startApp({ providers: [menuPageProviders] });
  await startOrder(app);
  await addProduct(app);
  // Replaces the navigation, so the test only sees that it was asked for. This must happen before
  // the component is created, whose effect may call it.
  const leave = vi.spyOn(app.inject(NavigationService), 'navigateToLocationsPage').mockResolvedValue(true);
  // The store isn't told and still holds the order, so the page itself has to find out when it
  // validates the order.
  await tellBackend('reset');
  TestBed.createComponent(CheckoutPageComponent);

  await vi.waitFor(() => expect(leave).toHaveBeenCalled());
  // The lengths of the arrays must match as well, so a second toast would fail the test.
  expect(app.inject(ToastService).toasts()).toMatchObject([
    { textOrTpl: 'Your order has expired. Please start a new one.' },
  ]);
});

it('says that the restaurant has closed while the guest was choosing', async () => {
  const app = await startApp({ providers: [menuPageProviders] });
  await startOrder(app);
  await addProduct(app);
  // Reads the genuine answer before it is overridden, so that only iscurrentlyopen differs from
  // it.
  const restaurant = await firstValueFrom(app.inject(OloAPIService).getRestaurant(riverside));
  const body = { ...restaurant, iscurrentlyopen: false };
  // The $ leaves longer addresses below the restaurant to their usual answers. The high count
  // covers repeated requests.
  await answerNext({ call: `GET .*restaurants/${riverside}$`, status: 200, body, count: 99 });
  await answerNext({ call: 'POST .*/validate', status: 400, body: { num: 218, message: 'Closed.' } });

  const page: HTMLElement = TestBed.createComponent(CheckoutPageComponent).nativeElement;
  await vi.waitFor(() => expect(page.textContent).toContain('Restaurant is Currently Closed'));
});

it('offers no time of the last order while those of this one are on their way', async () => {
  const app = await startApp({ providers: [menuPageProviders] });
  // Called twice in the same app, so the second page meets whatever the first order has left
  // behind.
  const openPage = async () => {
    await startOrder(app);
    await addProduct(app);
    return TestBed.createComponent(CheckoutPageComponent);
  };
  const last = await openPage();
  await app.settled();
  const readyTime = last.debugElement.injector.get(ReadyTimeService);
  // Index 1 is the second date on offer, so the last order ends on another day than the first one
  // listed.
  await readyTime.onDateChange(readyTime.availableDates()![1]);
  last.destroy();

  // Must be in place before the second page opens. Otherwise the times could arrive before the
  // test has looked.
  const answer = holdUp(/availabletimes/);
  const page: HTMLElement = (await openPage()).nativeElement;
  const isShown = (what: string) => !!page.querySelector(`app-ready-time-section .times ${what}`);
  // Both are compared in one go: a button next to the skeleton would be a time of the last order.
  await vi.waitFor(() => expect([isShown('button'), isShown('.ov-skeleton')]).toEqual([false, true]));
  answer();
  await vi.waitFor(() => expect([isShown('button'), isShown('.ov-skeleton')]).toEqual([true, false]));
});

it('asks where a delivery goes that the vendor repeats without its address', async () => {
  const app = await startApp({ brand: 'brinworth-novadine', providers: [menuPageProviders] });
  await run(app, new SignIn('ana+again@example.com', 'sample-password'));
  await app.settled();
  await startOrder(app, { handoffType: HandoffType.delivery, address: home });
  await addProduct(app);
  // The inner call runs first: it places the order, and its result is then ordered again.
  await run(app, new ReorderPastOrder(await placeOrder(app)));

  const { injector } = TestBed.createComponent(CheckoutPageComponent).debugElement;
  const expectAsked = () => vi.waitFor(() => expect(dialogText()).toContain('Delivery Address'));
  await expectAsked();
  await press('Close');
  // Without this wait, the last expectation could be met by the dialog that is just closing.
  await vi.waitFor(() => expect(dialogText()).toBe(''));
  // The check refuses the order and also opens the dialog again.
  expect(() => injector.get(HandoffService).check()).toThrow('Please enter your delivery address.');
  await expectAsked();
});
