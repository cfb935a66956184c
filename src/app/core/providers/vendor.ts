import { InjectionToken, Type, inject } from '@angular/core';
import { DirectusService } from '@app/core/cms/directus.service';
import { CustomerTrackingProvider } from '@app/records/providers/customer-tracking-provider';
import { GiftCardPurchaseProvider } from '@app/records/providers/gift-card-purchase-provider';
import { LoyaltyProvider } from '@app/records/providers/loyalty-provider';
import { MessagingProvider } from '@app/records/providers/messaging-provider';
import { OrderProvider } from '@app/records/providers/order-provider';
import { PaymentProcessingProvider } from '@app/records/providers/payment-processing-provider';
import { PinPadProvider } from '@app/records/providers/pin-pad-provider';
import { Provider, ProviderKey } from '@app/records/providers/provider-keys';
import { UserProvider } from '@app/records/providers/user-provider';
import { ProviderOf } from '@app/records/providers/vendor-providers';
import { Observable } from 'rxjs';
import { MemberCodeRule } from './member-code';
import { ProviderDownloadService } from './provider-download.service';

/** The domains for which a brand can choose a vendor, each with the operations that the vendor must have. */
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
  /** Chosen by each kiosk's configuration instead of the vendor setup. */
  pin_pad_provider: PinPadProvider;
}

/** The domains that the brand's vendor setup chooses a vendor for. */
export type Domain = Exclude<keyof Domains, 'pin_pad_provider'>;

/** The operations of all these domains together. */
type AllOf<D extends keyof Domains> = {
  [K in D]: (provider: Domains[K]) => void;
}[D] extends (provider: infer P) => void
  ? P
  : never;

/**
 * Facts about a vendor that pages need before its code is there. Everything else is asked of its provider.
 */
export interface VendorFacts {
  /** The vendor knows how far away a courier is. */
  tracksCouriers?: boolean;
  /** The greatest length of the driver's instructions. If not given, the restaurant's limit for notes counts. */
  deliveryInstructionsLength?: number;
  /** Drivers get no instructions from the guest. */
  lacksDeliveryInstructions?: boolean;
  /** Guests at tables aren't asked for their e-mail address and phone number. */
  needsOnlyNameAtTables?: boolean;
  /** Products can only be read for a basket, because its time and handoff decide on their price. */
  pricesForBasket?: boolean;
  /** Saved cards can only be charged with their security code. */
  needsCodeOfSavedCards?: boolean;
  /** Gift cards can only be charged if the member has saved them. */
  takesOnlySavedGiftCards?: boolean;
  /** Members can't choose whether they get text messages. */
  sendsNoTexts?: boolean;
  /** Members have their account with this company instead of the brand. */
  accountsOf?: { name: string; site: string };
  /** The vendor deletes accounts only on request. This is the support to write to. */
  deletesByMail?: { support: string; address: string; asksForBrowser?: boolean };
  /**
   * Members can change their e-mail address but not their phone number. With other vendors it is the reverse.
   */
  fixesPhoneNumber?: boolean;
  /** Members can change their birthday. With other vendors they can only read it after they have joined. */
  updatesBirthday?: boolean;
  /** The same for the account fields that the brand adds. */
  updatesBrandFields?: boolean;
  /** Members can also sign in with Facebook and Apple, after connecting them with their account. */
  connectsAccounts?: boolean;
  /** The phone app itself follows guests to the restaurant, where the kitchen waits until they are near. */
  followsGuests?: boolean;
  /** Rewards can also be redeemed at the till. */
  redeemsAtRegister?: boolean;
  /** Members can turn the dollars they have earned into rewards. */
  banksDollars?: boolean;
  /**
   * Matches the addresses of requests for which the app needn't look busy: they run in the background, or
   * their pages show it themselves.
   */
  quietRequests?: RegExp;
  /** Tells whether members check in at the restaurant instead of showing their card. */
  offersCheckIn?: (cms: DirectusService) => Observable<boolean>;
  /** Downloads the rule for drawing members' codes. */
  memberCode?: () => Promise<MemberCodeRule>;
}

export class Vendor<P extends Provider = Provider> {
  /** Holds the app's only instance of the provider, which is downloaded when it is first asked for. */
  readonly provider: InjectionToken<Observable<P>>;

  constructor(
    readonly key: P['key'],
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

/**
 * The compiler refuses a provider that lacks an operation of its domains, or has one with other arguments.
 */
export function vendor<K extends ProviderKey, D extends keyof Domains>(
  key: K,
  domains: D[],
  load: () => Promise<Type<AllOf<D> & ProviderOf<NoInfer<K>>>>,
  facts: VendorFacts = {},
): Vendor<Provider<K>> {
  return new Vendor<Provider<K>>(key, domains, load, facts);
}
