import { LoyaltyLocation } from './user';

/** The data of the sign-up form. */
export interface NewAccount {
  email: string;
  password: string;
  firstName: string;
  lastName: string;
  phone: string;
  /** "YYYY-MM-DD"; missing if the brand doesn't ask for it. */
  dob?: string;
  emailOptIn: boolean;
  smsOptIn: boolean;
  favoriteLocation?: LoyaltyLocation | null;
}
