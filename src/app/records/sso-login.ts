import { LoyaltyProviderType } from './loyalty-provider-type';

/** A sign-in at a loyalty vendor, to which an account at the ordering vendor can be linked. */
export interface SSOLogin {
  provider: LoyaltyProviderType;
  /** The loyalty vendor's access token. */
  token: string;
}
