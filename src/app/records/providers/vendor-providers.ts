import { Observable } from 'rxjs';
import { Order } from '../order';
import { Reward } from '../reward';
import { SSOLogin } from '../sso-login';
import { GiftCardPurchaseProvider } from './gift-card-purchase-provider';
import { LoyaltyProvider } from './loyalty-provider';
import { MessagingProvider } from './messaging-provider';
import { OrderProvider } from './order-provider';
import { Provider, ProviderKey } from './provider-keys';
import { UserProvider } from './user-provider';

/** Vendors with operations that no other vendor has. */
interface SpecialProviders {
  olo: OloProvider;
  paytronix: PaytronixProvider;
}

/** All operations of the vendor with this key. */
export type ProviderOf<K extends ProviderKey> = Provider<K> &
  (K extends keyof SpecialProviders ? SpecialProviders[K] : unknown);

/** Rewards of other vendors' loyalty programs are redeemed on Olo's basket. */
export interface OloProvider extends OrderProvider, UserProvider {
  readonly oloAuthToken$: Observable<string | null>;
  readonly completeSSOLogin: (sso: SSOLogin) => Observable<unknown>;
  /** Links a loyalty member to an Olo account, and answers its new token. */
  completeSSOLoginObservable(sso: SSOLogin): Observable<string>;
  getRewards(userID: string | null, locationID: string): Observable<Reward[] | null>;
  redeemReward(reward: Reward): Observable<Order>;
  removeAppliedReward(reward: Reward, orderID: string): Observable<Order>;
}

export interface PaytronixProvider
  extends UserProvider, LoyaltyProvider, MessagingProvider, GiftCardPurchaseProvider {
  /** Exchanges a Paytronix token for one that Olo accepts. */
  readonly getOloSSOToken: (accessToken: string) => Observable<{ access_token: string }>;
}
