/**
 * What a developer types to see an error or something else that is hard to bring about. The README of the sample
 * backend lists it.
 */

/** By the last four digits of a card, whether it is typed, saved or comes as a token. */
export const refusedCards: Record<string, string> = {
  '0002': 'This transaction has been declined.',
  '0119': 'A duplicate transaction has been submitted.',
  '0127': 'The security code is not the one on your card.',
};

/** By the last four digits: the card field of a payment processor takes ten seconds for it. */
export const slowCard = '0135';

/** By the code, in any letter case. */
export const refusedCoupons: Record<string, string> = {
  EXPIRED: 'This coupon has expired.',
  USED: 'You have already used this coupon.',
  ELSEWHERE: "This coupon isn't valid at this restaurant.",
};

/** By the road of the address, whatever the house number. */
export const refusedRoads: Record<string, string> = {
  'Lost Courier Lane': 'There are no delivery services available for this address.',
  'Closed Bridge Road': 'Delivery is not available on the far side of the bridge today.',
};

/** By e-mail address. */
export const members = {
  /** Has an account with cards and past orders from the start. */
  regular: 'ana@example.com',
  /** Nobody can sign up with it. */
  refused: 'refused@example.com',
  /** Can sign in, but the token isn't accepted any more when an order is started. */
  expired: 'expired@example.com',
  /** Has never told a phone number. */
  phoneless: 'phoneless@example.com',
};

/** By first name: the kitchen needs seconds instead of minutes. */
export const hurriedGuest = 'Speedy';
