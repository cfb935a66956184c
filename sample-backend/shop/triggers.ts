/**
 * Values to type in order to see an error or another rare case. The README of the sample backend lists them.
 */

/** The last four digits of a card, whether it is typed, saved or a token. */
export const refusedCards: Record<string, string> = {
  '0002': 'This transaction has been declined.',
  '0119': 'A duplicate transaction has been submitted.',
  '0127': 'The security code is not the one on your card.',
};

/** In dollars. Gift cards of this value can't be bought. */
export const refusedGiftCard = 66;

/** In dollars. A gift card of this value costs more than that. */
export const giftCardWithFee = { value: 99, fee: 2.5 };

/** In dollars. An order of gift cards for so much comes with another card, for twice as much with a bag, too. */
export const bonusFrom = 100;

/** The last four digits of a card for which a payment processor's field needs ten seconds. */
export const slowCard = '0135';

/** The coupon's code, in upper or lower case. */
export const refusedCoupons: Record<string, string> = {
  EXPIRED: 'This coupon has expired.',
  USED: 'You have already used this coupon.',
  ELSEWHERE: "This coupon isn't valid at this restaurant.",
};

/** The road of the address, with any house number. */
export const refusedRoads: Record<string, string> = {
  'Lost Courier Lane': 'There are no delivery services available for this address.',
  'Closed Bridge Road': 'Delivery is not available on the far side of the bridge today.',
};

/** Too steep for a restaurant's own drivers, but not for couriers. */
export const couriersRoad = 'Canal Steps';

/** The member's e-mail address. */
export const members = {
  /** This member has saved cards and past orders from the start. */
  regular: 'ana@example.com',
  /** Signing up with this address is refused. */
  refused: 'refused@example.com',
  /** This member can sign in, but the token is refused when an order is started. */
  expired: 'expired@example.com',
  /** This member has no phone number. */
  phoneless: 'phoneless@example.com',
  /** This member signs in with such a name, but has told nobody an e-mail address. */
  mailless: 'mailless@example.com',
  /** Who signs up with this address at Spendgo has to open the link in an e-mail first. */
  unverified: 'unverified@example.com',
  /** Has neither points nor rewards yet. */
  newcomer: 'newcomer@example.com',
  /** Lacks one point for the cheapest reward. */
  almost: 'almost@example.com',
  /** Has two of each reward. One expires tomorrow. */
  expiring: 'expiring@example.com',
};

/** Every code of this form belongs to a receipt that nobody has used yet. */
export const receipt = { pattern: /^\d{8}$/, points: 25 };

/** For guests with this first name the kitchen needs seconds instead of minutes. */
export const hurriedGuest = 'Speedy';
