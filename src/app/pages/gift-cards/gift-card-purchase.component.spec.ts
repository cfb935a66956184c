/*
 * Drives the gift card wizard from the choice of a flow to the thank-you, against a sample backend
 * whose answers can be replaced, held up or broken. Most tests start with openPage, which returns
 * helpers for filling in, pressing and choosing. These helpers wait until the page has got as far
 * as they need, so their calls have to follow the order of the sections. The later tests cover
 * failures while money is moving, and guests who leave in between.
 */
import { DebugElement, getDebugNode } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormGroup } from '@angular/forms';
import { Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { CheckGiftCardDetails } from '@app/actions/gift-card-order.actions';
import { InitializeUser, SignIn } from '@app/actions/user.actions';
import { ToastService } from '@app/core/messages/toast.service';
import { ScriptLoaderService } from '@app/core/platform/script-loader.service';
import { remembered } from '@app/core/storage/remembered';
import { GiftCardOrderState } from '@app/store/gift-card-order/gift-card-order.state';
import { provideStates } from '@ngxs/store';
import { HostedCardFields } from '@sample-backend/payments/script/hosted-card-fields';
import { answerNext } from '@testing/answer-next';
import { holdUp, untilAsked } from '@testing/hold-up';
import { run } from '@testing/orders';
import { pressAgain } from '@testing/press-again';
import { startApp } from '@testing/start-app';
import { TroubledBackend, troubledBackend, troubles } from '@testing/troubled-backend';
import { GiftCardPurchaseComponent } from './gift-card-purchase.component';

const words = { from: 'Ana', to: 'Ben', message: 'Happy birthday!' };
/**
 * The address is entered twice, and the form is valid only while both entries match.
 */
const eGiftWords = { ...words, email: 'ben@example.com', confirm: 'ben@example.com' };
const payment = { name: 'Ana Lee', expiration: '2040-12', cardType: 'visa', zipCode: 2134 };
const contact = {
  firstName: 'Ana',
  lastName: 'Lee',
  streetAddress: '12 Ferry Lane',
  city: 'Columbus',
  state: 'OH',
  zipCode: '43215',
  phoneNumber: '6145550100',
  email: 'ana@example.com',
};
const billing = { ...contact, country: 'US' };
// The keyboards of phones add a blank.
const shipping = { ...contact, lastName: 'Lee ', confirm: contact.email, shipping: 'express--12' };

/**
 * Starts the app with the sample brand and puts the wizard on the page. The returned functions
 * look things up anew on each call, because the elements and forms are replaced as the guest moves
 * on.
 */
async function openPage() {
  Element.prototype.scrollIntoView = vi.fn();
  // Puts the sample card fields where the payment script would put its own, so no script is
  // fetched.
  const load = async () => void Object.assign(window, { Spreedly: new HostedCardFields() });
  const app = await startApp({
    brand: 'solmasa',
    providers: [
      provideStates([GiftCardOrderState]),
      troubledBackend,
      { provide: ScriptLoaderService, useValue: { load } },
    ],
  });
  const fixture = TestBed.createComponent(GiftCardPurchaseComponent);
  const page: HTMLElement = fixture.nativeElement;
  // The card's fields look for their places in the document.
  document.body.append(page);
  const slice = () => app.store.snapshot.giftCardOrder!;
  // Reads the form out of the component that is the last child of each step on the page. The
  // positions match the order of the steps in the current section.
  const forms = () =>
    [...page.querySelectorAll('app-wizard-step > :last-child')].map(
      (step) => (getDebugNode(step) as DebugElement).componentInstance.form as FormGroup,
    );
  const button = (name: string) =>
    [...page.querySelectorAll('button')].find(({ textContent }) => textContent!.includes(name));

  return {
    app,
    fixture,
    page,
    slice,
    forms,
    button,
    /** Fills in the forms of the section with this title, in the order of its steps. */
    async fill(section: string, ...values: object[]) {
      // Title and number of forms must both fit, so a test passes one value per step, and {} for a
      // step that it leaves alone.
      await vi.waitFor(() => {
        expect(page.querySelector('h1')!.textContent).toBe(section);
        expect(forms()).toHaveLength(values.length);
      });
      // Patching changes the named fields alone and keeps what the others hold.
      values.forEach((value, index) => forms()[index].patchValue(value));
    },
    async typeCard(number = '4242424242424242') {
      // The card number and the security code sit in two frames of their own, outside the Angular
      // forms, so fill cannot reach them.
      await vi.waitFor(() => expect(page.querySelectorAll('iframe')).toHaveLength(2));
      [number, '123'].forEach((text, index) => {
        page.querySelectorAll('iframe')[index].contentDocument!.querySelector('input')!.value = text;
      });
    },
    async press(name: string) {
      // A button that is missing or disabled fails the match, and the wait goes on until it can be
      // pressed.
      await vi.waitFor(() => expect(button(name)).toMatchObject({ disabled: false }));
      pressAgain(button(name)!);
    },
    async choose(flow: string) {
      // Compares the beginning of the label, because 'Gift Card' is also contained in 'eGift
      // Card'.
      const label = () =>
        [...page.querySelectorAll('label')].find(({ textContent }) => textContent!.trim().startsWith(flow));
      await vi.waitFor(() => expect(label()).toBeDefined());
      label()!.click();
      await fixture.whenStable();
    },
  };
}

it('describes itself to search engines', async () => {
  await openPage();
  expect(document.title).toMatch(/^Gift Cards \| /);
  expect(document.querySelector('meta[name="robots"]')).toMatchObject({ content: 'index, follow' });
});

it('offers amounts with both digits of their cents, or with none', async () => {
  const { page } = await openPage();
  const amounts = () => [...page.querySelectorAll('.presets button')].map((each) => each.textContent!.trim());
  // Whole amounts show no cents, while 12.5 has to read '$12.50' and not '$12.5'.
  await vi.waitFor(() => expect(amounts()).toEqual(['$10', '$12.50', '$25', '$50', '$100', '$200']));
});

it('names the designs that have no picture', async () => {
  const { page, fill, choose } = await openPage();
  // Waits until the first flow is on the page, so that the answer prepared below is left for the
  // eGift flow.
  await fill('Gift Card Info', {}, {}, {});
  const styles = [{ code: 'sun', label: 'Sunny days', imageUrl: '' }];
  const body = { program: { itemConfigs: [{ code: 'egift', styles, priceList: [25] }] } };
  await answerNext({ call: 'saleConfig', status: 200, body });
  await choose('eGift Card');
  await vi.waitFor(() => expect(page.textContent).toContain('Sunny days'));
});

it('puts on a card what the cart shows, whatever is typed afterwards', async () => {
  const { app, page, slice, button, fill, typeCard, press, choose } = await openPage();
  const cardNumber = '6000000000000030';
  await choose('Reload Card');
  await fill('Gift Card Value', { value: '6000 0000-0000 0030' }, { value: '25' });
  await press('Add to Cart');
  // Typed after the first card is in the cart: another number and a higher amount, neither of
  // which may reach the order.
  await fill('Gift Card Value', { value: '6000000000000040' }, { value: '100' });
  await vi.waitFor(() => expect(button('Add to Cart')!.disabled).toBe(true));
  // The cart shows the number without the blanks and the hyphen it was typed with.
  expect(page.textContent).toContain(`Card Number: ${cardNumber}`);
  await press('Continue');
  await fill('Payment Info', payment, billing);
  await typeCard();
  await press('Submit Order');
  await vi.waitFor(() => expect(page.textContent).toContain('Thank you for your order'));
  expect(page.textContent).not.toContain('Billing Information');

  await run(app, new CheckGiftCardDetails(cardNumber, '1234'));
  // A balance of 55 fits the 25 from the cart. The 100 typed later would already be more than
  // that.
  expect(slice().cardBalance).toBe(55);
});

it('leads a refused card back to the payment, where the rest is still filled in', async () => {
  const { page, slice, forms, button, fill, typeCard, press } = await openPage();
  await fill('Gift Card Info', {}, words, { value: '30' });
  await press('Add to Cart');
  // A plain card is shipped, so the cart has no delivery date to show for it.
  expect(page.textContent).not.toContain('Delivery Date');
  await press('Continue');
  await fill('Payment Info', payment, billing);
  // The sample backend declines this number, but not until the order is submitted two steps later.
  await typeCard('4000000000000002');
  await press('Continue');
  await fill('Shipping Info', shipping);
  // 30 for the card and 12 for shipping, the latter taken from 'express--12'.
  await vi.waitFor(() => expect(page.textContent).toContain('$42.00'));
  await press('Submit Order');

  // Waits for the payment section to come back. The empty object leaves the billing form
  // untouched, so the check below sees what survived.
  await fill('Payment Info', payment, {});
  expect(page.textContent).toContain('This transaction has been declined.');
  expect(forms()[1].value).toMatchObject(billing);
  // The hosted fields have to be typed again, this time with the default number, which is
  // accepted.
  await typeCard();
  await press('Continue');
  // Changes one of the two addresses, so they no longer match and the order cannot be submitted.
  await fill('Shipping Info', { email: 'ben@example.com' });
  await vi.waitFor(() => expect(button('Submit Order')!.disabled).toBe(true));
  expect(page.textContent).toContain('Emails must match.');
  // The capital letter is deliberate: the comparison ignores case.
  await fill('Shipping Info', { confirm: 'Ben@example.com' });
  await press('Submit Order');
  await vi.waitFor(() => expect(page.textContent).toContain('Thank you for your order'));
  // The blank after 'Lee ' is gone, and the price of shipping is stored beside the total, which
  // stays at 30.
  const shippingInfo = { lastName: 'Lee', shippingPrice: 12 };
  expect(slice().previousOrder).toMatchObject({ total: 30, shippingInfo });
});

it('sells only the cards of the chosen flow, and keeps the others', async () => {
  const { slice, fill, press, choose } = await openPage();
  await fill('Gift Card Info', {}, words, { value: '30' });
  await press('Add to Cart');
  await choose('eGift Card');
  // The plain card is out of the order as soon as another kind is chosen, and so is its value.
  expect(slice().order).toMatchObject({ giftCards: [], total: 0 });

  await fill('eGift Card Info', {}, { value: '40' }, eGiftWords, { type: 'asap', date: 'asap' });
  await press('Add to Cart');
  // The choice 'asap' is stored as null, meaning no fixed day.
  const giftCards = [{ message: words.message, deliveryDate: null }];
  expect(slice().order).toMatchObject({ orderType: 'EGIFT', total: 40, giftCards });
  await choose('Gift Card');
  // The total is 30 again without a second press on 'Add to Cart', so the first card was kept
  // while the other kind was shown.
  await vi.waitFor(() => expect(slice().order).toMatchObject({ orderType: 'GIFT_CARD', total: 30 }));
});

it('goes on once the browser has filled in the fields, and keeps the ZIP code while the page is scrolled', async () => {
  const { page, forms, button, fill, press, choose } = await openPage();
  await choose('Reload Card');
  await fill('Gift Card Value', { value: '6000000000000030' }, { value: '25' });
  await press('Add to Cart');
  await press('Continue');
  // Empty objects change nothing here. The call just waits until both forms are on the page.
  await fill('Payment Info', {}, {});
  // Both objects have a zipCode, and the later one wins, so the fields of that name in both forms
  // get '43215' and not 2134.
  for (const [name, value] of Object.entries({ ...payment, ...billing })) {
    for (const field of page.querySelectorAll<HTMLInputElement>(`[formcontrolname="${name}"]`)) {
      field.value = `${value}`;
      // Angular listens for input on text fields and for change on select boxes, so both events
      // are sent to whatever carries the name.
      for (const type of ['input', 'change']) field.dispatchEvent(new Event(type, { bubbles: true }));
    }
  }
  // The hosted card fields are still blank at this point, so the button depends on the Angular
  // forms alone.
  await vi.waitFor(() => expect(button('Submit Order')!.disabled).toBe(false));
  expect(forms()[1].value).toMatchObject(billing);

  const zipCode = page.querySelector<HTMLInputElement>('input[type="number"]')!;
  zipCode.focus();
  zipCode.dispatchEvent(new Event('wheel'));
  // Browsers can change a focused number field when the wheel turns. Losing the focus keeps the
  // ZIP code as it was typed.
  expect(document.activeElement).not.toBe(zipCode);
});

it('sends an eGift card to nobody whose address is mistyped', async () => {
  const { page, forms, button, fill, press, choose } = await openPage();
  await choose('eGift Card');
  await fill('eGift Card Info', {}, { value: '40' }, eGiftWords, { type: 'asap', date: 'asap' });
  await vi.waitFor(() => expect(button('Add to Cart')!.disabled).toBe(false));
  // In the eGift flow the third form holds the personal words with the recipient's address. Its
  // confirmation still has the right spelling.
  forms()[2].patchValue({ email: 'bne@example.com' });
  await vi.waitFor(() => expect(button('Add to Cart')!.disabled).toBe(true));
  expect(page.textContent).toContain('Emails must match.');
  // Differs from the confirmation in case alone, which counts as a match.
  forms()[2].patchValue({ email: 'BEN@example.com' });
  await press('Add to Cart');
  // This is how the cart words a card without a fixed delivery date.
  await vi.waitFor(() => expect(page.textContent).toContain('Delivery Date: Immediate'));
  expect(page.textContent).not.toContain('Emails must match.');
  // The browser fills in the sender's name elsewhere.
  expect(page.querySelectorAll('[autocomplete^="section-recipient "]')).toHaveLength(3);
});

it('takes no date that has passed, though the guest can type one', async () => {
  // Has to come before the fake time is set, because a date text without an offset is read in the
  // local zone.
  vi.stubEnv('TZ', 'America/New_York');
  onTestFinished(() => void vi.unstubAllEnvs());
  // At 20:00 in New York it is already 01:00 on December 31 in UTC, so mixing up the two days
  // would show in the dates below. Date alone is faked, since the waiting helpers need running
  // timers.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-12-30T20:00') });
  const { page, forms, button, fill, press, choose } = await openPage();
  await choose('eGift Card');
  await fill('eGift Card Info', {}, { value: '40' }, eGiftWords, { type: 'later' });
  const field = page.querySelector<HTMLInputElement>('input[type="date"]')!;
  const type = (date: string) => {
    field.value = date;
    field.dispatchEvent(new Event('input'));
    // Leaving the field marks it as touched, as it would be when a guest moves on.
    field.dispatchEvent(new Event('blur'));
  };
  // A year of 26 instead of 2026, which a date field accepts as the year 0026.
  type('0026-12-30');
  await vi.waitFor(() => expect(page.textContent).toContain('The earliest date is'));
  // The form does take over the typed date, so it is the validation that keeps the card out of the
  // cart.
  expect(forms()[3].value).toEqual({ type: 'later', date: '0026-12-30' });
  expect(button('Add to Cart')!.disabled).toBe(true);

  // The earliest day is the one after the local December 30. Counted from the UTC day it would be
  // January 1.
  expect(field.min).toBe('2026-12-31');
  type(field.min);
  await press('Add to Cart');
  await press('Continue');
  // The month lies before the faked date, while the other payment fields are valid, so the
  // expiration alone makes the form invalid.
  await fill('Payment Info', { ...payment, expiration: '2020-01' }, billing);
  const expiration = page.querySelector('input[type="month"]')!;
  expiration.dispatchEvent(new Event('blur'));
  await vi.waitFor(() => expect(page.textContent).toContain('This date has passed.'));
  expect(forms()[0].valid).toBe(false);
});

it('lets a guest go on who comes back to cards in the cart, and keeps what is typed while a kind stays', async () => {
  const { slice, forms, button, fill, press, choose } = await openPage();
  await choose('Reload Card');
  await fill('Gift Card Value', { value: '6000000000000030' }, { value: '25' });
  await press('Add to Cart');
  await vi.waitFor(() => expect(button('Continue')!.disabled).toBe(false));
  await choose('Reload Card');
  // Choosing the kind that is already chosen must not rebuild the forms.
  expect(forms()[1].value).toEqual({ value: '25' });

  await choose('eGift Card');
  await fill('eGift Card Info', {}, {}, {}, {});
  // The reload card in the cart does not count here, because the eGift flow has no cards of its
  // own yet.
  expect(button('Continue')!.disabled).toBe(true);
  await choose('Reload Card');
  // Changing to another kind and back does rebuild them: the number is an empty text again and the
  // amount is null.
  await vi.waitFor(() => expect(forms().map(({ value }) => value.value)).toEqual(['', null]));
  expect(button('Add to Cart')!.disabled).toBe(true);
  // The forms are empty and invalid, yet the guest can go on because the cart already holds a card
  // of this kind.
  await press('Continue');
  await fill('Payment Info', {}, {});
  expect(slice().order).toMatchObject({ total: 25 });
});

it('shows that it reads what is for sale, and reads it again after a failure', async () => {
  const { page, fill, press, choose } = await openPage();
  const placeholder = () => page.querySelector('app-skeleton-card');
  await fill('Gift Card Info', {}, {}, {});
  // Given without a status or body, the next read of the sale config fails, and the page offers
  // 'Try Again'.
  await answerNext({ call: 'saleConfig' });
  // Holds the matching call until the returned function is called, which leaves time to look at
  // the placeholder.
  const letGo = holdUp(/saleConfig/);
  // Not awaited yet, because choose waits for the page to settle while the call is still being
  // held.
  const chosen = choose('eGift Card');
  await vi.waitFor(() => expect(placeholder()).not.toBeNull());
  letGo();
  await chosen;
  expect(placeholder()).toBeNull();
  await press('Try Again');
  // Four forms appear once the second read has succeeded.
  await fill('eGift Card Info', {}, {}, {}, {});
});

// The pattern names the call that takes the money, which differs between selling a new card and
// reloading one.
it.each([
  {
    flow: 'eGift Card',
    section: 'eGift Card Info',
    card: [{}, { value: '40' }, eGiftWords, { type: 'asap', date: 'asap' }],
    payment: /executeSale/,
  },
  {
    flow: 'Reload Card',
    section: 'Gift Card Value',
    card: [{ value: '6000000000000030' }, { value: '25' }],
    payment: /recharge/,
  },
])('$flow: charges again after a firewall, but not after a lost answer', async (each) => {
  const { app, page, button, fill, typeCard, press, choose } = await openPage();
  const backend = app.inject(TroubledBackend);
  await choose(each.flow);
  await fill(each.section, ...each.card);
  await press('Add to Cart');
  await press('Continue');
  await fill('Payment Info', payment, billing);
  await typeCard();
  // The order of the two troubles matters. After the firewall the order can be submitted again,
  // which the second round needs, whereas after the lost answer the button is gone.
  for (const [trouble, answer] of [
    ['is shut off by a firewall', 'Something went wrong. Please try again momentarily.'],
    ['does as asked, but is lost by the platform', 'your card may have been charged'],
  ]) {
    // Earlier calls have to be finished, or they would be counted for the trouble that is set up
    // next.
    await app.settled();
    // The vendor is first asked for the price of new cards.
    backend.expect(each.flow === 'Reload Card' ? 0 : 1, troubles[trouble]);
    await press('Submit Order');
    await vi.waitFor(() => expect(page.textContent).toContain(answer));
    // Proves that the trouble struck the payment itself and not another call.
    expect(backend.troubled).toMatch(each.payment);
    // The order is remembered as open exactly when it can no longer be submitted. After the
    // firewall nothing is remembered and the button stays. After the lost answer it is the other
    // way round.
    expect(!!remembered.openGiftCardOrder.get()).toBe(!button('Submit Order'));
  }
  expect(button('Submit Order')).toBeUndefined();

  // After a reload of the page, too, the guest is warned.
  const reopened: HTMLElement = TestBed.createComponent(GiftCardPurchaseComponent).nativeElement;
  const warning = 'We didn’t hear whether your last order went through';
  await vi.waitFor(() => expect(reopened.textContent).toContain(warning));
});

it('charges what the cart shows, also if the vendor takes more than the value of the cards', async () => {
  const { app, page, fill, typeCard, press, choose } = await openPage();
  const reads = (text: string) => vi.waitFor(() => expect(page.textContent).toContain(text));
  await choose('eGift Card');
  await fill('eGift Card Info', {}, { value: '99' }, eGiftWords, { type: 'asap', date: 'asap' });
  // Lets the price call fail while the card is added, so the cart falls back on the plain value of
  // 99 without any fees.
  await answerNext({ call: 'calculatePrice' });
  await press('Add to Cart');
  await app.settled();
  await reads('Total:$99.00');

  await press('Continue');
  await fill('Payment Info', payment, billing);
  await typeCard();
  // The vendor refuses with status 200, so the refusal has to be recognised by its body and not by
  // the status.
  const refusal = { errorCode: 'sale.closed', errorMessage: 'No cards are sold on Sundays.' };
  await answerNext({ call: 'calculatePrice', status: 200, body: refusal });
  await press('Submit Order');
  await reads(refusal.errorMessage);
  // Now the real price arrives. It differs from the 99 on the page, so the guest is told about it
  // before anything is charged.
  await press('Submit Order');
  await reads('The total has changed.');
  // 99 for the card and 2.50 in fees make 101.50.
  await reads('Fees:$2.50Total:$101.50');
  // The page now shows the same total as the vendor, and this press completes the purchase.
  await press('Submit Order');
  await reads('Thank you for your order');
});

it('leads back to the first section when the last card is removed', async () => {
  const { page, fill, press, choose } = await openPage();
  await choose('Reload Card');
  await fill('Gift Card Value', { value: '6000000000000030' }, { value: '25' });
  await press('Add to Cart');
  await press('Continue');
  await fill('Payment Info', payment, billing);
  // Removed from the cart while the guest is already in the payment section.
  page.querySelector<HTMLElement>('[aria-label="Remove"]')!.click();
  // Passes once the first section is back with its two forms.
  await fill('Gift Card Value', {}, {});
  expect(page.querySelector('label:has(:checked)')!.textContent).toContain('Reload Card');
});

it.each([
  ['/gift-cards', '/gift-cards'],
  ['/rewards/balance-reload', '/user/login?returnUrl=%2Frewards%2Fbalance-reload'],
])('%s forgets what a member has typed who signs out in another tab', async (path, next) => {
  // These tests go through the router and not through openPage, so the replacement is needed here
  // again.
  Element.prototype.scrollIntoView = vi.fn();
  const app = await startApp({ brand: 'solmasa' });
  await run(app, new SignIn('ana@example.com', 'sample-password'));
  const harness = await RouterTestingHarness.create(path);
  const page = () => harness.routeNativeElement!;
  await vi.waitFor(() => expect(page().querySelector('app-amount-fields')).not.toBeNull());
  // Keeps the element that was shown to the member, to compare it with the later one.
  const typed = page();

  // Together with the next line this imitates the other tab: the stored sign-in disappears, and
  // the app then reads its user anew.
  localStorage.clear();
  await run(app, new InitializeUser());
  // A different element means that the page was built again, so nothing typed into the old forms
  // is left.
  await vi.waitFor(() => expect(page()).not.toBe(typed));
  // The gift card page is open to guests and keeps its path. The member's page leads to the
  // sign-in, with its own path encoded as the place to return to.
  expect(app.inject(Router).url).toBe(next);
});

it.each([
  { outcome: 'sold', value: '40', toast: '^Thank you', isOpen: false },
  { outcome: 'refused', value: '66', toast: 'no gift cards of \\$66', isOpen: false },
  { outcome: 'unknown', value: '40', toast: 'may have been charged', isOpen: true },
])('tells a guest who has left the page that the cards are $outcome', async ({ value, toast, isOpen }) => {
  const { fixture, fill, typeCard, press, choose } = await openPage();
  const toasts = () => TestBed.inject(ToastService).toasts();
  await choose('eGift Card');
  await fill('eGift Card Info', {}, { value }, eGiftWords, { type: 'asap', date: 'asap' });
  await press('Add to Cart');
  await press('Continue');
  await fill('Payment Info', payment, billing);
  await typeCard();
  // A 504 leaves it open whether the vendor has made the sale, so the order must stay open as
  // well.
  if (isOpen) await answerNext({ call: 'executeSale', status: 504 });
  const letGo = holdUp(/executeSale/);
  await press('Submit Order');
  // Without this wait the page could be destroyed before the sale was asked for, which is the case
  // of the next test.
  await untilAsked(/executeSale/);
  fixture.destroy();

  const returned = TestBed.createComponent(GiftCardPurchaseComponent);
  const warning = () => returned.nativeElement.querySelector('app-empty-state');
  // While the sale has no answer, a newly opened page has to warn as well, whatever the outcome
  // will be.
  await vi.waitFor(() => expect(warning()?.textContent).toContain('We didn’t hear'));
  letGo();
  // The toast appears although the component that submitted the order no longer exists.
  await vi.waitFor(() => expect(toasts()).toMatchObject([{ textOrTpl: expect.stringMatching(toast) }]));
  returned.detectChanges();
  // Once the vendor has sold or refused, the warning goes away. It remains when the outcome is
  // unknown.
  expect(!!warning()).toBe(isOpen);
});

it('tells a guest who leaves before the prices are there that nothing was bought', async () => {
  const { fixture, slice, fill, typeCard, press, choose } = await openPage();
  await choose('eGift Card');
  await fill('eGift Card Info', {}, { value: '40' }, eGiftWords, { type: 'asap', date: 'asap' });
  await press('Add to Cart');
  await press('Continue');
  await fill('Payment Info', payment, billing);
  await typeCard();
  // Holds the price call, which comes before the sale, so the guest leaves when no money has been
  // asked for yet.
  const letGo = holdUp(/calculatePrice/);
  await press('Submit Order');
  await untilAsked(/calculatePrice/);
  fixture.destroy();
  // The prices arrive after the page is gone, and the order must stop there instead of going on to
  // the sale.
  letGo();
  await vi.waitFor(() =>
    expect(TestBed.inject(ToastService).toasts()).toMatchObject([
      { textOrTpl: expect.stringContaining('nothing was bought') },
    ]),
  );
  // A completed sale would have left its order here.
  expect(slice().previousOrder).toBeNull();
});
