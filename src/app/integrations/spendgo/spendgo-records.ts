import { VendorID } from '@app/records/vendor-id';

/** What Spendgo knows about an e-mail address. */
export enum SpendgoMemberStatus {
  ACTIVATED = 'Activated',
  STARTER_ACCOUNT = 'StartedAccount',
  NOT_FOUND = 'NotFound',
  INVALID_EMAIL = 'InvalidEmail',
  WAITING_FOR_EMAIL_VALIDATION = 'WaitingForEmailValidation',
}

/** The state of a new account. */
export enum SpendgoAccountStatus {
  ACTIVE = 'Active',
  WAITING_FOR_VERIFICATION = 'WaitingEmailVerification',
}

/** The answer to a sign-in. All of it is kept on the device, with the dates in UTC. */
export interface SpendgoToken {
  access_token: string;
  access_token_expires_on: string;
  refresh_token: string;
  refresh_token_expires_on: string;
  spendgo_id: VendorID;
}

export interface SpendgoSignIn {
  /** The e-mail address. */
  value: string;
  password: string;
  device_id: string;
  os_name: string;
  os_version: string;
  manufacturer: string;
}

interface SpendgoProfile {
  first_name: string;
  last_name: string;
  email: string;
  phone: string;
  email_opt_in: boolean;
  sms_opt_in: boolean;
}

export interface SpendgoMember extends SpendgoProfile {
  spendgo_id: VendorID;
  /** "YYYY-MM-DD" */
  dob?: string | null;
  /** The brand's additional fields. */
  [field: string]: unknown;
}

export interface SpendgoNewMember extends SpendgoProfile {
  password: string;
  /** "YYYY-MM-DD" */
  dob?: string;
}

export type SpendgoProfileChange = Partial<SpendgoProfile> & { spendgo_id: string };

export interface SpendgoBalance {
  quantity: number;
  /** The name of what is counted, such as "Points". */
  units: string;
  /** The number needed for the next reward; 0 if there is none to reach. */
  spend_threshold?: number | null;
  rewards?: SpendgoReward[] | null;
}

export interface SpendgoReward {
  quantity: number;
  /** The kind of reward. */
  offer: string;
  label: string;
  next_expires_at?: string | null;
  points?: number | null;
}
