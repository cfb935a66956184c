import { LoyaltyProviderType } from './loyalty-provider-type';

/** A loyalty sign-in, announced so that an ordering account can be linked to it. */
export interface SSOLogin {
  provider: LoyaltyProviderType;
  /** The loyalty vendor's access token. */
  token: string;
}
