import { ApplicationRef, Component, inject, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { OloPaymentMethod } from '@app/core/platform/olo-pay-library';
import { ScriptLoaderService } from '@app/core/platform/script-loader.service';
import { Order } from '@app/integrations/records/order';
import { DigitalWallets } from '@sample-backend/payments/script/digital-wallets';
import { SingleLineCard } from '@sample-backend/payments/script/single-line-card';
import { hurryTimers } from '@testing/timers';
import { firstValueFrom, lastValueFrom } from 'rxjs';
import { OloPayService } from './olo-pay.service';

@Component({
  providers: [OloPayService],
  template: `
    @if (hasSavedCards()) {
      <section><div data-olo-pay-payment-button></div></section>
    }
    <div data-olo-pay-card-single-line></div>
    @if (!hasSavedCards()) {
      <div data-olo-pay-payment-button></div>
    }
  `,
})
class CheckoutComponent {
  readonly hasSavedCards = signal(false);
  readonly oloPay = inject(OloPayService);
}

function open() {
  hurryTimers();
  const load = async () => void Object.assign(window, { OloPay: { SingleLineCard, DigitalWallets } });
  TestBed.configureTestingModule({ providers: [{ provide: ScriptLoaderService, useValue: { load } }] });
  const fixture = TestBed.createComponent(CheckoutComponent);
  document.body.append(fixture.nativeElement);
  return fixture;
}

const type = (name: string, text: string) => {
  const { contentDocument } = document.querySelector('iframe')!;
  const input = contentDocument!.querySelector<HTMLInputElement>(`[name="${name}"]`)!;
  input.value = text;
  input.dispatchEvent(new Event('input'));
};

it.each([
  ['4242424242424242', { cardLastFour: '4242', zipCode: '43215', expirationMonth: 12, expirationYear: 2040 }],
  ['4242424242424241', 'Your card number is not complete, or not right.'],
])('makes a token of the card %s, or says what is wrong', async (number, expected) => {
  const { oloPay } = open().componentInstance;
  await expect(firstValueFrom(oloPay.tokenizeSingleField())).rejects.toThrow('still loading');
  await firstValueFrom(oloPay.initializeSingleField());

  type('number', number);
  type('expiry', '1240');
  type('cvv', '123');
  type('zip', '43215');
  const token = firstValueFrom(oloPay.tokenizeSingleField());

  await (typeof expected === 'string'
    ? expect(token).rejects.toThrow(expected)
    : expect(token).resolves.toMatchObject(expected));
});

describe('the wallet', () => {
  const order = { location: { name: 'Riverside' }, totalCents: 2300 } as Order;
  const payment = { id: 'pm_1', card: {} } as OloPaymentMethod;

  async function mount() {
    const fixture = open();
    const { oloPay, hasSavedCards } = fixture.componentInstance;
    const mountButton = vi.spyOn(DigitalWallets.prototype, 'mountButton');
    const onPayment = vi.fn();
    oloPay.initializeWallet(oloPay.generateOloPayReciept(order), onPayment).subscribe();
    await vi.waitFor(() => expect(document.querySelector('button')).not.toBeNull());
    return { fixture, oloPay, hasSavedCards, onPayment, pay: mountButton.mock.lastCall![0] };
  }

  it('hands over each payment once, however often it tells it', async () => {
    const { onPayment, pay } = await mount();
    pay(payment);
    pay(payment);
    expect(onPayment).toHaveBeenCalledExactlyOnceWith(payment);
    pay({ ...payment, id: 'pm_2' });
    expect(onPayment).toHaveBeenCalledTimes(2);
  });

  it('refuses the payment of a guest who has left the page', async () => {
    const { fixture, onPayment, pay } = await mount();
    const fail = vi.spyOn(DigitalWallets.prototype, 'failPaymentEvent');
    fixture.destroy();
    pay(payment);
    expect(onPayment).not.toHaveBeenCalled();
    expect(fail).toHaveBeenCalled();
  });

  it('moves with its place, and goes when the user changes', async () => {
    const { oloPay, hasSavedCards } = await mount();
    hasSavedCards.set(true);
    await vi.waitFor(() => expect(document.querySelector('section button')).not.toBeNull());
    await lastValueFrom(oloPay.userChanged(), { defaultValue: null });
    hasSavedCards.set(false);
    await TestBed.inject(ApplicationRef).whenStable();
    expect(document.querySelector('button')).toBeNull();
  });
});
