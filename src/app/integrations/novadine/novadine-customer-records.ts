import { VendorID } from '@app/records/vendor-id';

/** Everybody who orders has a record, guests too. */
export interface NovadineCustomer {
  customer_id: VendorID;
  phone: string | null;
  email: string;
  first_name: string;
  last_name: string;
  is_guest: boolean;
  /** "YYYY-MM-DD" */
  birthdate?: string | null;
}

export interface NovadineLoyalty {
  info?: {
    loyalty_id: string;
    point_balances?: { balance: number; name: string }[] | null;
  } | null;
  balances?: NovadineLoyaltyBalance[] | null;
}

/** An amount of money or, if `amount` is smaller, a number of things. */
export interface NovadineLoyaltyBalance {
  name?: string | null;
  amount: number;
  quantity: number;
  description: string;
}

export interface NovadineSavedCard {
  cc_account_id: VendorID;
  cc_type: string | null;
  display_name: string;
  last_four: string;
  expiration_month: string;
  /** Two digits. */
  expiration_year: string;
  is_credit_card: boolean;
}

/** Sent at the sign-up, and for guests at the checkout. */
export interface NovadineRegistration {
  email: string;
  password: string;
  first_name: string;
  last_name: string;
  phone: string;
  email_optin: boolean;
  auto_login: false;
  /** The rest is only sent at the sign-up. */
  source?: string;
  platform?: 'orvanta';
  email_user?: null;
  company_name?: null;
  fax?: null;
  tax_exempt?: null;
  tax_exempt_id?: null;
  tax_exempt_exp?: null;
  extra?: null;
}

export interface NovadineProfile {
  email?: string;
  first_name?: string;
  last_name?: string;
  phone?: string | null;
  email_optin?: boolean;
  birthdate?: string;
}

export interface NovadineAddress {
  street_number: string;
  address1: string;
  address2: string;
  city: string | null;
  state_code: string | null;
  postal_code: string | null;
  return_details: 'return';
  service_type_id: number;
}
