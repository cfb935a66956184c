/*
 * Runs the service against the sample library in a page that holds just the marked elements. The
 * card tests go from typed text to a token or a message, the script test covers loading and
 * retries, and the wallet tests call the callback that the service gave to the button. The
 * elements have to be in the page before an operation is subscribed to, since the service looks
 * for them then.
 */
import { TestBed } from '@angular/core/testing';
import { OloPaymentMethod } from './olo-pay-library';
import { ScriptLoaderService } from '@app/core/platform/script-loader.service';
import { Order } from '@app/records/order';
import { DigitalWallets } from '@sample-backend/payments/script/digital-wallets';
import { SingleLineCard } from '@sample-backend/payments/script/single-line-card';
import { environment } from '@environments/environment';
import { hurryTimers } from '@testing/timers';
import { firstValueFrom, lastValueFrom } from 'rxjs';
import { OloPayService } from './olo-pay.service';

const order = { location: { name: 'Riverside' }, totalCents: 2300 } as Order;

function start(page: string) {
  document.body.innerHTML = page;
  const load = async () => void Object.assign(window, { OloPay: { SingleLineCard, DigitalWallets } });
  TestBed.configureTestingModule({
    providers: [OloPayService, { provide: ScriptLoaderService, useValue: { load } }],
  });
  return TestBed.inject(OloPayService);
}

describe('the card field', () => {
  // The inputs live in the frame's own document, and setting `value` from code fires no event, so
  // `input` is dispatched by hand.
  const type = (name: string, text: string) => {
    const input = document
      .querySelector('iframe')!
      .contentDocument!.querySelector<HTMLInputElement>(`[name="${name}"]`)!;
    input.value = text;
    input.dispatchEvent(new Event('input'));
  };

  // An object lists parts of the expected token, a string the expected message. The ZIP code is
  // normalized: "43215-1234" becomes "43215" and "k1a0b1" becomes "K1A 0B1". The last number
  // differs only in its final digit, which makes its Luhn sum 79 instead of 80, no longer a
  // multiple of ten.
  it.each([
    [
      '4242424242424242',
      '43215-1234',
      { cardLastFour: '4242', zipCode: '43215', expirationMonth: 12, expirationYear: 2040 },
    ],
    ['4242424242424242', 'k1a0b1', { zipCode: 'K1A 0B1' }],
    ['4242424242424242', 'K1A 0B', 'Your ZIP code is not complete.'],
    ['4242424242424241', '43215', 'Your card number is not complete, or not right.'],
  ])('makes a token of %s with the ZIP code %s, or says what is wrong', async (number, zip, expected) => {
    hurryTimers();
    const oloPay = start('<div data-olo-pay-card-single-line></div>');
    // Before `initializeSingleField` there is no card object, so asking for a token fails at once
    // with a message for the guest.
    await expect(firstValueFrom(oloPay.tokenizeSingleField())).rejects.toThrow('still loading');
    expect(await firstValueFrom(oloPay.initializeSingleField())).toBe('initialized');

    type('number', number);
    type('expiry', '1240');
    type('cvv', '123');
    type('zip', zip);
    const token = firstValueFrom(oloPay.tokenizeSingleField());

    await (typeof expected === 'string'
      ? expect(token).rejects.toThrow(expected)
      : expect(token).resolves.toMatchObject(expected));
  });

  it('isn’t drawn where the page has no place for it', async () => {
    const oloPay = start('');
    // The operation completes without a value, for which `lastValueFrom` would reject if it had no
    // default.
    expect(await lastValueFrom(oloPay.initializeSingleField(), { defaultValue: 'nothing' })).toBe('nothing');
  });
});

it('loads after the script that it is built on, and each only once, although both are lost at first', async () => {
  hurryTimers();
  // The library is put in place beforehand, because the faked `append` below only fires events and
  // runs no script.
  Object.assign(window, { OloPay: { SingleLineCard, DigitalWallets } });
  document.body.innerHTML = '<i data-olo-pay-card-single-line></i><i data-olo-pay-payment-button></i>';
  const { stripeScript, oloPayScript } = environment;
  environment.stripeScript = '/stripe.js';
  // `environment` is a shared object, so the old value has to come back for the other tests.
  onTestFinished(() => void (environment.stripeScript = stripeScript));
  const asked: string[] = [];
  // The window of the tests loads no scripts.
  vi.spyOn(document.head, 'append').mockImplementation((script) => {
    const path = (script as HTMLScriptElement).getAttribute('src')!;
    // A path fails the first time it is asked for and loads the second time, so it has to be
    // looked up before it is added to the list.
    const outcome = asked.includes(path) ? 'load' : 'error';
    asked.push(path);
    setTimeout(() => (script as HTMLScriptElement).dispatchEvent(new Event(outcome)));
  });
  TestBed.configureTestingModule({ providers: [OloPayService] });
  const oloPay = TestBed.inject(OloPayService);

  await Promise.all([
    firstValueFrom(oloPay.initializeSingleField()),
    firstValueFrom(oloPay.initializeWallet(oloPay.generateOloPayReciept(order), vi.fn())),
  ]);
  // Two operations run at once, yet each script is asked for just twice, one loss and one success.
  // The second script is not tried until the first has loaded.
  expect(asked).toEqual(['/stripe.js', '/stripe.js', oloPayScript, oloPayScript]);
});

describe('the wallet', () => {
  const card = { brand: 'visa', last4: '4242', exp_month: 7, exp_year: 2029 };
  const payment = { id: 'pm_1', card } as OloPaymentMethod;

  // The spy lets the real `mountButton` run and records its argument, so `pay` is the service's
  // own callback and a test can report payments as the wallet would.
  async function mount() {
    const oloPay = start('<div data-olo-pay-payment-button></div>');
    const mountButton = vi.spyOn(DigitalWallets.prototype, 'mountButton');
    const onPayment = vi.fn();
    await firstValueFrom(oloPay.initializeWallet(oloPay.generateOloPayReciept(order), onPayment));
    expect(document.querySelector('button')?.textContent).toContain('Pay');
    return { oloPay, onPayment, pay: mountButton.mock.lastCall![0] };
  }

  // The service compares each ID with the last one: the second "pm_1" is dropped, while "pm_2"
  // gets through as the second call.
  it('hands over each payment once, however often it tells it', async () => {
    const { onPayment, pay } = await mount();
    pay(payment);
    pay(payment);
    expect(onPayment).toHaveBeenCalledExactlyOnceWith(payment);
    pay({ ...payment, id: 'pm_2' });
    expect(onPayment).toHaveBeenCalledTimes(2);
  });

  it('refuses the payment of a guest who has left the page', async () => {
    const { onPayment, pay } = await mount();
    const fail = vi.spyOn(DigitalWallets.prototype, 'failPaymentEvent');
    // Resetting the module destroys the service, as leaving the page does. A payment that comes
    // later has to be failed, because the wallet stays open until it is told an outcome.
    TestBed.resetTestingModule();
    pay(payment);
    expect(onPayment).not.toHaveBeenCalled();
    expect(fail).toHaveBeenCalled();
  });

  it('waits a moment when the user changes', async () => {
    hurryTimers();
    const { oloPay } = await mount();
    // `userChanged` removes the button, waits and completes without a value, hence the default.
    await lastValueFrom(oloPay.userChanged(), { defaultValue: null });
    expect(document.querySelector('button')).toBeNull();
  });
});
