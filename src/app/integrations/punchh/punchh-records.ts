export interface PunchhMember {
  id: number;
  first_name: string;
  last_name: string;
  phone?: string | null;
  email: string;
  /** "YYYY-MM-DD" */
  birthday?: string | null;
  /** Names the member in the online API. */
  authentication_token: string;
  /** Names the member, too. Some answers lack it. */
  access_token?: string | null;
  /** The texts of the codes that the till scans. */
  user_as_barcode?: string | null;
  user_as_qrcode?: string | null;
  /** The id of one restaurant, despite its name. */
  favourite_locations?: string | number | null;
}

export type PunchhSignIn = Pick<PunchhMember, 'authentication_token' | 'access_token'>;

export interface PunchhMobileSignIn {
  access_token: { token: string };
}

/** The answers to the two kinds of one-time tokens. */
export interface PunchhTokenSignIn {
  user: Pick<PunchhMember, 'authentication_token'>;
  token: { access_token: string };
}
export interface PunchhHandOver {
  user: PunchhSignIn;
}

export interface PunchhAppleUser {
  first_name: string | null;
  last_name: string | null;
  email: string | null;
  /** Apple's id of the person. */
  external_source_id: string | null;
}

export interface PunchhBalance {
  points_balance: number;
  /** Dollars that can be redeemed in the restaurant. */
  net_balance: number;
  /** The rewards of the program. */
  redeemables?: PunchhRedeemable[] | null;
  /** The rewards that the member holds. */
  rewards?: { id: number; redeemable_id: number }[] | null;
}

export interface PunchhRedeemable {
  redeemable_id: number;
  name: string;
  description: string;
  image?: string | null;
  points: number;
  expiry_date?: string | null;
}

export interface PunchhRedemption {
  /** The code for the till. */
  internal_tracking_code: string;
  expiry_hours: number | null;
}

export interface PunchhEvent {
  event_name: string;
  /** Such as "+25 points" or "($5.00)". */
  event_value?: string | null;
  title: string;
  description: string;
  date: string;
  event_details?: {
    redeemable_id?: number | null;
    internal_tracking_code: string;
    redemption_message?: string | null;
    expiring_on?: string | null;
  } | null;
}

export interface PunchhMessage {
  message_id: number;
  title: string;
  body: string;
  hero_content?: { url: string } | null;
  created_at: string;
  read_at?: string | null;
}

export interface PunchhLocation {
  location_id: number;
  name: string;
  address: string;
  city: string;
  state: string;
  post_code: string;
  country: string;
  latitude: string | number;
  longitude: string | number;
}
