import { VendorID } from '@app/records/vendor-id';

/** These fields tell whether Paytronix refuses a request, since the status doesn't. */
export interface PaytronixAnswer {
  /** "success", "failure" or another outcome, such as "uniquenessConflict". */
  result?: string;
  errorCode?: string | null;
  errorMessage?: string | null;
}

/** The tokens of a sign-in, as they are kept on the device. */
export interface PaytronixToken {
  access_token: string;
  refresh_token: string;
  /** In seconds, counted from when the token was issued. */
  expires_in: number;
  /** In milliseconds; added when the token is stored. */
  expires_date?: number;
  username?: string;
  printedCardNumber?: VendorID | VendorID[];
}

export interface PaytronixEnrollment extends PaytronixAnswer {
  oauthTokens?: PaytronixToken;
  conflictingFields?: string[];
}

/** The member's personal data. */
export interface PaytronixGuest {
  accountIds?: VendorID[];
  primaryCardNumbers?: VendorID[];
  fields?: {
    firstName?: string;
    lastName?: string;
    email?: string;
    mobilePhone?: string;
    optIn?: boolean;
    textCampaignOptIn?: boolean;
    /** "YYYY-MM-DD" */
    dateOfBirth?: string;
    /** The brand's additional fields. */
    [field: string]: unknown;
  } | null;
}

/** The member's balances. Lists without entries are left out or null. */
export interface PaytronixAccount {
  username?: string;
  fields?: {
    favoriteStore?: { code: VendorID } | null;
    externalAccounts?: { integration?: { identifier: string } }[];
  } | null;
  pointBalances?: PaytronixBalance[] | null;
  rewardBalances?: PaytronixBalance[] | null;
  memberRewardBalances?: PaytronixBalance[] | null;
  storedValueBalance?: { balance?: string | number | null };
  tierLabel: string;
  tierCode: VendorID;
}

export interface PaytronixBalance {
  walletCode: VendorID;
  name: string;
  longName: string;
  shortName: string;
  tinyName?: string;
  description: string;
  imageCode: string;
  balance: string | number;
  expirations?: { expirationDate: string; amount: string | number }[];
}

export interface PaytronixHistory {
  transactions?: PaytronixTransaction[] | null;
  walletInfo?: PaytronixWalletInfo[] | null;
}

export interface PaytronixWalletInfo {
  walletCode: VendorID;
  name: string;
}

export interface PaytronixTransaction {
  transactionType: string;
  /** "YYYY-MM-DD HH:mm:ss Z" */
  datetime: string;
  details?: { walletCode: VendorID; accrued: string | number; redeemed: string | number }[] | null;
}

/** The products that a reward is for. */
export interface PaytronixWalletDetails {
  walletCode: VendorID;
  categoryItemCodes?: { itemType: string; categoryCode: VendorID }[];
}

export interface PaytronixStore {
  code: VendorID;
  name: string;
  address: {
    address1: string;
    address2: string;
    city: string;
    stateProvince: string;
    postalCode: string;
    country: string;
  };
  latitude: number;
  longitude: number;
}

export interface PaytronixMessage {
  code: VendorID;
  message: string;
  senderName?: string | null;
  pullImageLink?: string;
  date: string;
}

export interface PaytronixReferral {
  email: string;
  status: string;
  reward?: unknown;
}
