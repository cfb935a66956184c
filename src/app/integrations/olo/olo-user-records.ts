import { OloGiftCardBalance } from './olo-basket-records';

export interface OloUser {
  /** Signs the member in. It changes whenever the member's details do. */
  authtoken: string;
  firstname: string;
  lastname: string;
  emailaddress: string;
}

export interface OloCreatedUser extends OloUser {
  contactnumber: string;
}

export interface OloNewUser {
  emailaddress: string;
  firstname: string;
  lastname: string;
  contactnumber: string;
  password: string;
  reference: string;
  basketid: string | null;
}

/** The member's phone number. */
export interface OloContactDetails {
  contactdetails: string;
}

/** The messages that the member wants to get. */
export interface OloContactOptions {
  optin: OloFlag;
  marketingsms: OloFlag;
  upsell: OloFlag;
  emailreceipts: OloFlag;
  followups: OloFlag;
}

export type OloFlag = 'true' | 'false';

export interface OloBillingAccounts {
  billingaccounts?: OloBillingAccount[] | null;
}

/** A payment method on the member's account. */
export interface OloBillingAccount {
  accountid: number;
  /** "creditcard", "payinstore" or a kind of stored value. */
  accounttype: string;
  description: string;
  /** A name such as "Visa". */
  cardtype: string | null;
  cardsuffix: string;
  /** "yyyy-MM"; missing if stored value doesn't expire. */
  expiration?: string | null;
  isdefault: boolean;
  removable: boolean;
  /** Read separately, and only for stored value. */
  balance?: OloGiftCardBalance | null;
}

/** The ways to sign in that the brand offers. */
export interface OloBrand {
  loginproviders?: { type: string; provider: string }[] | null;
}
