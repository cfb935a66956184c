/*
 * Amounts are whole cents: HELLO5 takes $5 off and has a minimum of $15, while TENOFF has none.
 */
import type { Coupon, DonationFacts } from '../../brand';

export const coupons: Coupon[] = [
  { code: 'HELLO5', cents: 500, minimumCents: 1500 },
  { code: 'TENOFF', percent: 10 },
];

/**
 * The note spells out the amount, so 150 cents and "$1.50" have to change together.
 */
export const donation: DonationFacts = {
  id: 1,
  cents: 150,
  description: 'Feed a neighbor',
  note: 'Add $1.50 for a warm meal from the Riverside Food Pantry',
};
