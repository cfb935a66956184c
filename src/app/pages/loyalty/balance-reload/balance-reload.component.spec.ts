/*
 * Drives the balance reload as a member would, against the sample backend. fillCart signs in,
 * fills the fields and puts the card into the cart; each test then submits the order under other
 * conditions, such as a changed price, a refused card, a lost answer or a change of member.
 * Several tests watch remembered.openBalanceReload, which is set while the outcome of a purchase
 * is unknown.
 */
import { TestBed } from '@angular/core/testing';
import { LogOut, SignIn } from '@app/actions/user.actions';
import { ToastService } from '@app/core/messages/toast.service';
import { ScriptLoaderService } from '@app/core/platform/script-loader.service';
import { remembered } from '@app/core/storage/remembered';
import { GiftCardOrderState } from '@app/store/gift-card-order/gift-card-order.state';
import { provideStates } from '@ngxs/store';
import { HostedCardFields } from '@sample-backend/payments/script/hosted-card-fields';
import { answerNext } from '@testing/answer-next';
import { holdUp } from '@testing/hold-up';
import { run } from '@testing/orders';
import { pressAgain } from '@testing/press-again';
import { startApp } from '@testing/start-app';
import { TroubledBackend, troubledBackend, troubles } from '@testing/troubled-backend';
import { BalanceReloadComponent } from './balance-reload.component';

/**
 * The keys are the beginnings of the field labels on the page. The amount of 30 becomes the 3000
 * cents that the first test expects in the account.
 */
const texts = {
  'Or Enter Desired': '30',
  'Name On Card': 'Ana Lee',
  'Exp. Date': '2040-12',
  'Credit/Debit Card Type': 'visa',
  'First Name': 'Ana',
  'Last Name': 'Lee',
  'Street Address': '12 Main Street',
  City: 'Boston',
  'State/Province': 'MA',
  Country: 'US',
  'ZIP Code': '02134',
  'Phone Number': '6145550100',
  'Email Address': 'ana@example.com',
};

/** The member has typed everything and put the card into the cart. */
async function fillCart(cardNumber = '4242424242424242') {
  Element.prototype.scrollIntoView = vi.fn();
  // Instead of fetching a script, this puts the sample backend's card fields on the window, where
  // the payment code can find them.
  const load = async () => void Object.assign(window, { Spreedly: new HostedCardFields() });
  const app = await startApp({
    brand: 'solmasa',
    providers: [
      provideStates([GiftCardOrderState]),
      troubledBackend,
      { provide: ScriptLoaderService, useValue: { load } },
    ],
  });
  await run(app, new SignIn('ana+reload@example.com', 'sample-password'));
  await app.settled();
  const fixture = TestBed.createComponent(BalanceReloadComponent);
  const page: HTMLElement = fixture.nativeElement;
  // The page must be part of the document: the iframes are looked up there, and an iframe has no
  // contentDocument until it is attached.
  document.body.append(page);
  const button = (name: string) =>
    [...page.querySelectorAll('button')].find(({ textContent }) => textContent!.includes(name));
  const press = async (name: string) => {
    // A missing button gives undefined, which isn't false either, so this waits for the button to
    // appear as well as to be enabled.
    await vi.waitFor(() => expect(button(name)?.disabled).toBe(false));
    pressAgain(button(name)!);
  };

  await vi.waitFor(() => expect(document.querySelectorAll('iframe')).toHaveLength(2));
  for (const [index, text] of [cardNumber, '123'].entries()) {
    document.querySelectorAll('iframe')[index].contentDocument!.querySelector('input')!.value = text;
  }
  for (const field of page.querySelectorAll('app-field')) {
    const input = field.querySelector<HTMLInputElement>('input, select');
    const label = Object.keys(texts).find((key) => field.textContent!.trim().startsWith(key));
    // A field that matches no key stays empty. When the form gets a new required field, it has to
    // be added to texts, or the cart button stays disabled and press times out.
    if (!input || !label) continue;
    input.value = texts[label as keyof typeof texts];
    // Angular listens to input on text fields, to change on selects and to blur for touched, so
    // sending all three serves every kind of field.
    for (const event of ['input', 'change', 'blur']) input.dispatchEvent(new Event(event));
  }
  await press('Add to Cart');
  return { app, page, button, press };
}

it('moves the money of the new card to the member’s account, once', async () => {
  const { app, page, press } = await fillCart();
  await vi.waitFor(() => expect(page.textContent).toContain('Recipient: Ana'));
  expect(page.textContent).not.toContain('Delivery Date');
  await press('Submit Order');
  await vi.waitFor(() => expect(page.textContent).toContain('Thank you, your order'));
  expect(page.textContent).toContain('Boston, MA 02134');
  await vi.waitFor(() => expect(app.store.snapshot.user.rewardPoints!.storedValueCents).toBe(3000));
});

it('charges only the total that the member has seen', async () => {
  const { app, page, press } = await fillCart();
  // Lets earlier requests finish, so that the prepared answer meets the price request of the
  // submitted order.
  await app.settled();
  await answerNext({ call: 'calculatePrice', status: 200, body: { order: { totalPrice: '32.50' } } });
  await press('Submit Order');
  await vi.waitFor(() => expect(page.textContent).toContain('The total has changed.'));
  expect(page.textContent).toContain('$32.50');
  // The member agreed to 30 dollars and the price is now 32.50, so the purchase stops before a
  // card is sold.
  expect(app.store.snapshot.giftCardOrder!.newCard).toBeNull();
});

it('lets the member try another card after a refusal', async () => {
  const { page, button, press } = await fillCart('4000000000000002');
  await press('Submit Order');
  await vi.waitFor(() => expect(page.textContent).toContain('This transaction has been declined.'));
  // A refusal is a clear answer: nothing was charged, so the same page may send the order again.
  expect(button('Submit Order')!.disabled).toBe(false);
});

it('can charge the card again after a firewall, but not after a lost answer', async () => {
  const { app, page, button, press } = await fillCart();
  const backend = app.inject(TroubledBackend);
  // The firewall has to come first, because the lost answer takes away the button that the loop
  // presses.
  for (const [trouble, answer] of [
    ['is shut off by a firewall', 'Something went wrong. Please try again momentarily.'],
    ['does as asked, but is lost by the platform', 'may have been charged'],
  ]) {
    await app.settled();
    // The vendor is first asked for the price.
    backend.expect(1, troubles[trouble]);
    await press('Submit Order');
    await vi.waitFor(() => expect(page.textContent).toContain(answer));
    expect(backend.troubled).toContain('executeSale');
    // The purchase is remembered as open exactly when the button is gone. The firewall stops the
    // sale before it happens, so the flag is off and the button stays; after the lost answer the
    // card may have been charged, so it is the other way round.
    expect(!!remembered.openBalanceReload.get()).toBe(!button('Submit Order'));
  }
  expect(button('Submit Order')).toBeUndefined();

  // After a reload of the page, too, the member is warned.
  const reopened = TestBed.createComponent(BalanceReloadComponent).nativeElement;
  await vi.waitFor(() => expect(reopened.textContent).toContain('We didn’t hear whether'));
});

it('can be used again when the purchase has ended that the member had left running', async () => {
  const { press } = await fillCart();
  // Holds the answer to the sale back until answer is called, which leaves time to open the page
  // again in the middle of the purchase.
  const answer = holdUp(/executeSale/);
  await press('Submit Order');
  await vi.waitFor(() => expect(remembered.openBalanceReload.get()).toBe(true));
  const returned: HTMLElement = TestBed.createComponent(BalanceReloadComponent).nativeElement;
  await vi.waitFor(() => expect(returned.textContent).toContain('We didn’t hear'));
  answer();
  // The second page didn't start the purchase, yet it has to notice the end and go back to the
  // first step.
  await vi.waitFor(() => expect(returned.textContent).toContain('Choose Value'));
});

it('never gives the money to the next member on the screen', async () => {
  const { app, press } = await fillCart();
  const answer = holdUp(/executeSale/);
  await press('Submit Order');
  await vi.waitFor(() => expect(remembered.openBalanceReload.get()).toBe(true));
  await run(app, new LogOut());
  await run(app, new SignIn('ana+next@example.com', 'sample-password'));
  answer();
  await vi.waitFor(() => expect(app.store.snapshot.giftCardOrder!.newCard).not.toBeNull());
  // The new card shows that the sale was processed after the change of member. Only when
  // everything has settled does a balance of 0 prove that no transfer followed.
  await app.settled();
  expect(app.store.snapshot.user.rewardPoints!.storedValueCents).toBe(0);
});

it('tells the member who has paid that the money has not arrived', async () => {
  const { app, page, press } = await fillCart();
  // The sale itself succeeds and only the transfer fails. The failure comes with status 200, so it
  // can be recognised only by the result in the body.
  await answerNext({
    call: 'POST .*transferBalances',
    status: 200,
    body: { result: 'failure', errorCode: 'balancetransfer.no_transferable_balances', errorMessage: '' },
  });
  await press('Submit Order');
  await vi.waitFor(() => expect(page.textContent).toContain('You have paid, but'));
  // One message is enough, and the thank-you page still opens because the payment went through.
  expect(app.inject(ToastService).toasts()).toHaveLength(1);
  expect(page.textContent).toContain('Thank you, your order');
});
