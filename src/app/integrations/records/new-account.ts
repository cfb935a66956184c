import { LoyaltyLocation } from './user';

/** The sign-up form. */
export interface NewAccount {
  email: string;
  password: string;
  firstName: string;
  lastName: string;
  phone: string;
  /** "YYYY-MM-DD"; absent where the brand doesn't ask for it. */
  dob?: string;
  emailOptIn: boolean;
  smsOptIn: boolean;
  favoriteLocation?: LoyaltyLocation | null;
}
