import { InjectionToken } from '@angular/core';
import { registerPlugin } from '@capacitor/core';

/** Olo Pay's plugin, which is part of the phone apps' projects. It opens the phone's own wallet. */
export interface OloPayPlugin {
  initialize(options: { freshInstall: boolean }): Promise<void>;
  /** Android only. */
  initializeGooglePay(options: { countryCode: string }): Promise<void>;
  supportsApplePay(): Promise<{ supported: boolean }>;
  supportsGooglePay(): Promise<{ supported: boolean }>;
  /** Opens the wallet. Fails if the guest closes it. */
  getDigitalWalletPaymentMethod(request: PhoneWalletRequest): Promise<{ paymentMethod: PhoneWalletPayment }>;
}

export interface PhoneWalletRequest {
  /** In dollars. */
  amount: number;
  countryCode: string;
  currencyCode: string;
}

export interface PhoneWalletPayment {
  id: string;
  cardType: string;
  last4: string;
  postalCode: string;
  countryCode: string;
  expMonth: number;
  expYear: number;
  isDigitalWallet: boolean;
}

const no = async (): Promise<never> => {
  throw new Error('Using web plugin not allowed');
};

class OloPayWeb implements OloPayPlugin {
  initialize = no;
  initializeGooglePay = no;
  supportsApplePay = async () => ({ supported: false });
  supportsGooglePay = async () => ({ supported: false });
  getDigitalWalletPaymentMethod = no;
}

const plugin = registerPlugin<OloPayPlugin>('OloPay', { web: () => new OloPayWeb() });

/** Provided as a function: plugins are proxies that have every method, so Angular would call `ngOnDestroy` on them. */
export const oloPayPlugin = new InjectionToken('Olo Pay plugin', { factory: () => () => plugin });
