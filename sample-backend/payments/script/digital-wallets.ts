/*
 * Plays a wallet's button on the payment page. `initialize` stores the amounts and tells which
 * wallet this browser has, `mountButton` draws the button, and a click opens a sheet with the
 * stored amounts. The sheet's payment goes to the caller as an Olo Pay payment method, and the
 * caller then ends the sheet with `completePaymentEvent` or `failPaymentEvent`. The details must
 * be there before the first click, as `open` relies on them.
 */
import type {
  OloPayWallets,
  OloPaymentMethod,
  WalletReceipt,
  WalletUpdate,
} from '@app/integrations/olo-pay/olo-pay-library';
import { pause } from './card-token';
import { openWalletSheet } from './wallet-sheet';

const placeSelector = '[data-olo-pay-payment-button]';
const isApple = /Macintosh|iPhone|iPad/.test(navigator.userAgent);

/** Every browser has one wallet here: Apple's on Apple's devices, Google's on all others. */
export class DigitalWallets implements OloPayWallets {
  /**
   * Null until `initialize` has finished; after that, exactly one of the two wallets is true.
   */
  canMakePayment: OloPayWallets['canMakePayment'] = null;
  private details?: WalletUpdate;
  private button?: HTMLButtonElement;
  private sheet?: ReturnType<typeof openWalletSheet>;

  async initialize({ options }: WalletReceipt): Promise<void> {
    await pause(300);
    this.details = options;
    this.canMakePayment = { applePay: isApple, googlePay: !isApple };
  }

  mountButton(onPayment: (payment: OloPaymentMethod) => void): void {
    this.button = document.createElement('button');
    this.button.type = 'button';
    this.button.textContent = isApple ? 'Buy with Apple Pay' : 'Buy with Google Pay';
    this.button.style.cssText =
      'width: 100%; height: 38px; border: 0; border-radius: 4px; background: #000; color: #fff; font: 500 16px system-ui';
    this.button.addEventListener('click', () => this.open(onPayment));
    document.querySelector(placeSelector)!.replaceChildren(this.button);
  }

  unmountButton(): void {
    this.button?.remove();
  }

  updatePaymentDetails(details: WalletUpdate): void {
    // Counts from the next click on. A sheet that is already open keeps the lines and the total it
    // was drawn with.
    this.details = details;
  }

  completePaymentEvent(): void {
    this.sheet?.finish(true);
  }

  failPaymentEvent(): void {
    this.sheet?.finish(false);
  }

  private open(onPayment: (payment: OloPaymentMethod) => void): void {
    const { displayItems, total } = this.details!;
    this.sheet = openWalletSheet({
      title: isApple ? 'Apple Pay' : 'Google Pay',
      lines: displayItems,
      total,
      // The sheet knows no expiry date, so December two years ahead is filled in: a payment in
      // 2030 gets 12/2032.
      onPayment: ({ id, brand, lastFour, zip }) =>
        onPayment({
          id,
          card: {
            brand,
            last4: lastFour,
            exp_month: 12,
            exp_year: new Date().getFullYear() + 2,
            wallet: { type: isApple ? 'apple_pay' : 'google_pay' },
          },
          billing_details: { address: { postal_code: zip } },
        }),
    });
  }
}
