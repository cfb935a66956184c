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

/** The vendors that alone have certain operations. */
interface SpecialProviders {
  olo: OloProvider;
  paytronix: PaytronixProvider;
}

/** What the vendor of that key offers, whatever it is chosen for. */
export type ProviderOf<K extends ProviderKey> = Provider<K> &
  (K extends keyof SpecialProviders ? SpecialProviders[K] : unknown);

/** Rewards of other vendors' loyalty programs are redeemed on Olo's basket. */
export interface OloProvider extends OrderProvider, UserProvider {
  /** The stored token of the member's Olo account, null when there is none; no repeats. */
  readonly oloAuthToken$: Observable<string | null>;
  /** Links a loyalty member to an Olo account. */
  completeSSOLogin(sso: SSOLogin): Observable<unknown>;
  /** The same, answering the new Olo token. */
  completeSSOLoginObservable(sso: SSOLogin): Observable<string>;
  getRewards(userID: string | null, locationID: string): Observable<Reward[] | null>;
  redeemReward(reward: Reward): Observable<Order>;
  removeAppliedReward(reward: Reward): Observable<Order>;
  /** Makes a basket that was left behind the guest's again, with its group order. */
  returnToOrder(orderID: string, groupOrderID?: string): Observable<unknown>;
}

export interface PaytronixProvider
  extends UserProvider, LoyaltyProvider, MessagingProvider, GiftCardPurchaseProvider {
  /** The stored token record, refreshed when it has expired; null when signed out. */
  getAuthToken(): Observable<{ access_token: string } | null>;
  /** Exchanges a Paytronix token for one that Olo accepts. */
  getOloSSOToken(accessToken: string): Observable<{ access_token: string }>;
}

/** Whether a provider is that vendor's, and so offers what the vendor alone has. */
export function isProvider<K extends ProviderKey>(
  provider: Provider | null | undefined,
  key: K,
): provider is ProviderOf<K> {
  return provider?.key === key;
}
