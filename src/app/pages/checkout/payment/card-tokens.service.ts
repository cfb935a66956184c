import { Injectable, inject } from '@angular/core';
import { DirectusService } from '@app/core/cms/directus.service';
import { OloPayService } from '@app/core/payment/olo-pay.service';
import { PhoneWalletService } from '@app/core/payment/phone-wallet.service';
import { DatacapTokenService } from '@app/core/platform/datacap-token.service';
import { BasketPayment } from '@app/integrations/records/basket-payment';
import { PaymentMethodType } from '@app/integrations/records/payment-method-type';
import { PinPadSaleResult } from '@app/integrations/records/pin-pad-sale-result';
import { ProviderError } from '@app/integrations/records/provider-error';
import { AppStore } from '@app/actions/app-store';
import { firstValueFrom } from 'rxjs';
import { PaymentChoiceService } from './payment-choice.service';

/** A way to pay that is ready to be charged. */
export interface Charge {
  paymentType: PaymentMethodType;
  /** Of Olo Pay and the wallets. */
  paymentMethod?: BasketPayment;
  /** Datacap's. */
  token?: string;
  /** Paid at a kiosk. */
  sale?: PinPadSaleResult;
}

/** Turns new cards into tokens where the brand's payment processor wants that. */
@Injectable()
export class CardTokensService {
  private readonly store = inject(AppStore);
  private readonly directus = inject(DirectusService);
  private readonly choice = inject(PaymentChoiceService);
  private readonly oloPay = inject(OloPayService);
  private readonly phoneWallet = inject(PhoneWalletService);
  private readonly datacap = inject(DatacapTokenService);

  /** Each attempt to pay takes a new token. Null when the guest has closed the wallet. */
  async prepare(paymentType: PaymentMethodType): Promise<Charge | null> {
    if (paymentType === PaymentMethodType.applePay || paymentType === PaymentMethodType.googlePay) {
      const { order, currencyCode } = this.store.snapshot.order;
      const country = order!.location.address.country ?? 'US';
      const card = await this.phoneWallet.pay(this.choice.covered().restCents, country, currencyCode);
      return card && toCharge(card);
    }
    if (paymentType === PaymentMethodType.creditCard && this.choice.cardEntry() === 'olo-pay') {
      return toCharge(await firstValueFrom(this.oloPay.tokenizeSingleField()));
    }
    if (paymentType === PaymentMethodType.creditCard && this.choice.cardEntry() === 'datacap') {
      return { paymentType, token: await this.askDatacap() };
    }
    return { paymentType };
  }

  private async askDatacap(): Promise<string> {
    const settings = await firstValueFrom(this.directus.getDatacapSettings());
    const { Token } = await this.datacap.requestToken(settings?.web_token ?? '', 'datacap_form');
    if (Token) return Token;
    throw new ProviderError(
      'There was an issue processing your payment. Please check your card information and try again.',
    );
  }
}

export function toCharge(paymentMethod: BasketPayment): Charge {
  return { paymentType: PaymentMethodType.creditCardToken, paymentMethod };
}
