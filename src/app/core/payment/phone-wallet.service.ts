import { Injectable, inject } from '@angular/core';
import { PlatformService } from '@app/core/platform/platform.service';
import { PhoneWalletPayment, oloPayPlugin } from '@app/core/platform/olo-pay-plugin';
import { BasketPayment } from '@app/records/basket-payment';
import { environment } from '@environments/environment';

/** Apple Pay and Google Pay in the phone apps. On the web this does nothing. */
@Injectable({ providedIn: 'root' })
export class PhoneWalletService {
  private readonly platform = inject(PlatformService);
  private readonly plugin = inject(oloPayPlugin)();

  /** Must be called before the first payment. */
  async prepare(countryCode: string): Promise<void> {
    if (!this.platform.isNative) return;
    await this.plugin.initialize({ freshInstall: environment.debug });
    if (this.platform.name === 'android') await this.plugin.initializeGooglePay({ countryCode });
  }

  async getSupported(): Promise<{ applePay: boolean; googlePay: boolean }> {
    const [applePay, googlePay] = await Promise.all(
      [this.plugin.supportsApplePay(), this.plugin.supportsGooglePay()].map((answer) =>
        answer.then(
          ({ supported }) => supported,
          () => false,
        ),
      ),
    );
    return { applePay, googlePay };
  }

  /** Opens the wallet. Answers null if the guest closes it or it fails. */
  async pay(cents: number, countryCode: string, currencyCode: string): Promise<BasketPayment | null> {
    const amount = Math.round(cents) / 100;
    try {
      const answer = await this.plugin.getDigitalWalletPaymentMethod({ amount, countryCode, currencyCode });
      return toCard(answer.paymentMethod);
    } catch {
      return null;
    }
  }
}

function toCard(payment: PhoneWalletPayment): BasketPayment {
  return {
    token: payment.id,
    cardType: payment.cardType,
    cardLastFour: payment.last4,
    zipCode: payment.postalCode,
    expirationMonth: payment.expMonth,
    expirationYear: payment.expYear,
    isDigitalWallet: payment.isDigitalWallet,
  };
}
