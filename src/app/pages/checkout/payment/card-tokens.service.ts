import { Injectable, inject } from '@angular/core';
import { PhoneWalletService } from '@app/core/payment/phone-wallet.service';
import { Charge, toCharge } from '@app/records/charge';
import { PaymentMethodType } from '@app/records/payment-method-type';
import { ProviderError } from '@app/records/provider-error';
import { CardField } from '@app/records/providers/payment-processing-provider';
import { AppStore } from '@app/actions/app-store';
import { PaymentChoiceService } from './payment-choice.service';

/** Turns new cards into tokens if the brand's payment processor has a field for them. */
@Injectable()
export class CardTokensService {
  private readonly store = inject(AppStore);
  private readonly choice = inject(PaymentChoiceService);
  private readonly phoneWallet = inject(PhoneWalletService);

  /** Finds the processor's field on the page. It can be another one after a phone is turned. */
  findCardField: () => CardField | null = () => null;

  /** Each attempt to pay needs a new token. Answers null if the guest has closed the wallet. */
  async prepare(paymentType: PaymentMethodType): Promise<Charge | null> {
    if (paymentType === PaymentMethodType.applePay || paymentType === PaymentMethodType.googlePay) {
      const { order, currencyCode } = this.store.snapshot.order;
      const country = order!.location.address.country ?? 'US';
      const card = await this.phoneWallet.pay(this.choice.covered().restCents, country, currencyCode);
      return card && toCharge(card);
    }
    if (paymentType !== PaymentMethodType.creditCard || this.choice.cardField() === null)
      return { paymentType };

    const field = this.findCardField();
    if (field) return field.prepare();
    throw new ProviderError('The card field is still loading. Please wait a moment.');
  }
}
