/** The sign-up form. */
export interface NewAccount {
  email: string;
  password: string;
  firstName: string;
  lastName: string;
  phone: string;
  /** "YYYY-MM-DD". */
  dob: string;
  emailOptIn: boolean;
  smsOptIn: boolean;
  /** The loyalty vendor's id of a restaurant. */
  favoriteLocation?: string;
}
