import { InjectionToken, Type, inject } from '@angular/core';
import { DirectusService } from '@app/core/cms/directus.service';
import { CustomerTrackingProvider } from '@app/integrations/records/providers/customer-tracking-provider';
import { GiftCardPurchaseProvider } from '@app/integrations/records/providers/gift-card-purchase-provider';
import { LoyaltyProvider } from '@app/integrations/records/providers/loyalty-provider';
import { MessagingProvider } from '@app/integrations/records/providers/messaging-provider';
import { OrderProvider } from '@app/integrations/records/providers/order-provider';
import { PaymentProcessingProvider } from '@app/integrations/records/providers/payment-processing-provider';
import { PinPadProvider } from '@app/integrations/records/providers/pin-pad-provider';
import { Provider, ProviderKey } from '@app/integrations/records/providers/provider-keys';
import { UserProvider } from '@app/integrations/records/providers/user-provider';
import { ProviderOf } from '@app/integrations/records/providers/vendor-providers';
import { Observable } from 'rxjs';
import { ProviderDownloadService } from './provider-download.service';

/** What a vendor can be chosen for, and what it has to offer then. */
export interface Domains {
  order_provider: OrderProvider;
  menu_provider: OrderProvider;
  location_provider: OrderProvider;
  order_history_provider: OrderProvider;
  user_provider: UserProvider;
  loyalty_provider: LoyaltyProvider;
  messaging_provider: MessagingProvider;
  gift_card_purchase_provider: GiftCardPurchaseProvider;
  customer_tracking_provider: CustomerTrackingProvider;
  payment_processing_provider: PaymentProcessingProvider;
  /** Chosen by the configuration of each kiosk. */
  pin_pad_provider: PinPadProvider;
}

/** What the brand's vendor setup chooses. */
export type Domain = Exclude<keyof Domains, 'pin_pad_provider'>;

/** What a vendor has to offer for all of these domains together. */
type AllOf<D extends keyof Domains> = {
  [K in D]: (provider: Domains[K]) => void;
}[D] extends (provider: infer P) => void
  ? P
  : never;

/** What pages have to know of a vendor at once, before its code is there. All else is asked of its provider. */
export interface VendorFacts {
  /** Tells how far a courier is. */
  tracksCouriers?: boolean;
  /** How long the driver's instructions may be, where the restaurant doesn't say so itself. */
  deliveryInstructionsLength?: number;
  /** The checkout can't change the driver's instructions any more. */
  fixesDeliveryInstructions?: boolean;
  /** Wants the e-mail address and phone number of guests at tables. */
  needsContactAtTables?: boolean;
  /** Charges a saved card only with its security code. */
  needsCodeOfSavedCards?: boolean;
  /** Members have their account with this company, not with the brand. */
  accountsOf?: { name: string; site: string };
  /** Who deletes an account on request, since the vendor offers no other way. */
  deletesByMail?: { support: string; address: string; asksForBrowser?: boolean };
  /** Members can change their e-mail address, and not their phone number. With others it is the reverse. */
  fixesPhoneNumber?: boolean;
  /** Members can also sign in with Facebook and Apple, once they have connected these with their account. */
  connectsAccounts?: boolean;
  /** Rewards can also be redeemed at the register. */
  redeemsAtRegister?: boolean;
  /** Earned dollars become rewards when the member wants them to. */
  banksDollars?: boolean;
  /** The addresses of requests that run in the background, or whose pages show themselves that they wait. */
  quietRequests?: RegExp;
  /** Whether members check in at the restaurant instead of showing their card. */
  offersCheckIn?: (cms: DirectusService) => Observable<boolean>;
}

export class Vendor<P extends Provider = Provider> {
  /** The one provider of the app, downloaded when it is first asked for. */
  readonly provider: InjectionToken<Observable<P>>;

  constructor(
    readonly key: ProviderKey,
    private readonly domains: (keyof Domains)[],
    public load: () => Promise<Type<P>>,
    readonly facts: VendorFacts,
  ) {
    this.provider = new InjectionToken(key, {
      factory: () => inject(ProviderDownloadService).download(key, () => this.load()),
    });
  }

  serves<D extends keyof Domains>(domain: D): this is Vendor<Domains[D]> {
    return this.domains.includes(domain);
  }
}

/** The compiler refuses a provider that lacks an operation of its domains, or has one with other arguments. */
export function vendor<K extends ProviderKey, D extends keyof Domains>(
  key: K,
  domains: D[],
  load: () => Promise<Type<AllOf<D> & ProviderOf<NoInfer<K>>>>,
  facts: VendorFacts = {},
): Vendor {
  return new Vendor(key, domains, load, facts);
}
