/** Personica's own records. Dates are texts such as "07/04/1990", times such as "2026-03-14T18:45:00". */
export interface PersonicaLogin {
  accessToken: string;
  /** In seconds. */
  expires: number;
}

/**
 * The end is a text here, which the session stores as it is. The login gives a number of seconds
 * instead, so the two can't be used alike.
 */
export interface PersonicaRenewedToken {
  accessToken: string;
  /** The time at which the token ends. */
  expires: string;
}

/**
 * A brand's additional field may replace a named one with a value of another type, such as the
 * text "never" for emailOptIn. The index signature accepts that only for names not listed here.
 */
export interface PersonicaNewMember {
  firstName: string;
  lastName: string;
  password: string;
  emailAddress: string;
  /**
   * The month comes first: 1990-07-04 is sent as 07/04/1990.
   */
  dOB?: string;
  phoneNumber: string;
  emailOptIn: boolean;
  sMSOptIn: boolean;
  loyaltyOptIn: true;
  isRequestFromJoinPage: true;
  /** The brand's additional fields. */
  [field: string]: unknown;
}

export interface PersonicaMember {
  memberId: number;
  firstName: string;
  lastName: string;
  emailAddress: string;
  dOB?: string | null;
  phoneNumber: string | null;
  emailOptIn: boolean;
  sMSOptIn: boolean;
  loyaltyOptIn: boolean;
  pushOptIn: boolean;
  [field: string]: unknown;
}

export interface PersonicaMemberUpdate {
  /**
   * A text, though PersonicaMember has the id as a number, since the session keeps it as a text.
   */
  memberID: string | null;
  emailAddress?: string;
  phoneNumber?: string | null;
  firstName?: string;
  lastName?: string;
  emailOptIn?: boolean;
  sMSOptIn?: boolean;
  isRequestFromJoinPage: true;
}

export interface PersonicaActivityQuery {
  memberId: number;
  count: number;
  sort: { fieldName: string; direction: 'asc' | 'desc' }[];
}

export interface PersonicaActivity {
  type: string;
  publicDescription: string;
  desc: string;
  pointsEarned: number;
  offerDiscount: number | string | null;
  eventDate: string;
  offerId: number | null;
}

export interface PersonicaOffer {
  offerId: number;
  offerPublicName: string;
  offerPublicDescription: string;
  couponCode: string;
  /**
   * For the end of the code, a time without an offset counts as UTC. The day shown is the one
   * written.
   */
  offerExpirationDate: string | null;
  /** "1": online and in the restaurant, "2": only in the restaurant, "3": only online. */
  onlineinStore: string;
}

export interface PersonicaOffers {
  /**
   * An empty list may be left out, so both a missing list and null have to be read as no coupons.
   */
  rewardList?: PersonicaOffer[] | null;
}

export interface PersonicaPoints {
  earnedPoints: number;
  pointsToNextReward: number;
}
