import { OloGiftCardBalance } from './olo-basket-records';

export interface OloUser {
  /** Signs the member in; changes when the details do. */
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

/** What the member wants to receive. */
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
  /** "creditcard", "payinstore", or some kind of stored value. */
  accounttype: string;
  description: string;
  /** Such as "Visa". */
  cardtype: string;
  cardsuffix: string;
  /** "yyyy-MM"; stored value need not expire. */
  expiration?: string | null;
  isdefault: boolean;
  removable: boolean;
  /** Read on its own, for stored value only. */
  balance?: OloGiftCardBalance | null;
}

/** The brand's ways to sign in. */
export interface OloBrand {
  loginproviders?: { type: string; provider: string }[] | null;
}
