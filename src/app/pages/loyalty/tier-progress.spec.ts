/*
 * Checks how a member's place among the loyalty tiers follows from a brand's settings and the
 * balances. The cases are plain objects, so no app has to start: settings() builds the brand,
 * standing() the member.
 */
import { PaytronixConfiguration } from '@app/records/cms/paytronix-configuration';
import { PointBalance } from '@app/records/rewards-balances';
import { missingValue, tierProgress } from './tier-progress';

const silver = { label: 'Silver', threshold: 100 };
/**
 * The threshold is text here and a number in silver, as tierProgress must turn both into numbers
 * before it compares.
 */
const gold = { label: 'Gold', threshold: '500' };
const settings = (...loyalty_tiers: object[]) =>
  ({ tier_wallet_code: '2', loyalty_tiers }) as PaytronixConfiguration;
/**
 * The wallet for the tiers has the code '2', which matches the number 2. With 7 no wallet matches,
 * and the first one counts instead.
 */
const standing = (value: number, code = 2) => ({
  tier: { name: 'Bronze', code: 1 },
  pointBalances: [{ code, value, name: 'Stars' }] as PointBalance[],
});

it.each([
  ['the next tier', settings(silver, gold), standing(40), silver, false],
  ['a tier as reached at its threshold', settings(silver, gold), standing(100), gold, false],
  ['the highest tier', settings(silver, gold), standing(600), gold, true],
  ["the brand's order", settings(gold, silver), standing(40), gold, false],
  ['the first wallet where none is for tiers', settings(silver, gold), standing(40, 7), silver, false],
])('knows %s', (_, brand, balances, next, isHighest) => {
  const { value } = balances.pointBalances[0];
  expect(tierProgress(brand, balances)).toEqual({ tier: 'Bronze', value, unit: 'Stars', next, isHighest });
});

it('has nothing to say without tiers, and begins at 0 without balances', () => {
  expect(tierProgress(settings(), standing(40))).toBeNull();
  expect(tierProgress(settings(silver), null)).toMatchObject({ value: 0, next: { threshold: 100 } });
});

it('says to the cent what is missing', () => {
  expect(
    missingValue(tierProgress(settings(silver, { label: 'Sol', threshold: 1000 }), standing(437.42))!),
  ).toBe(562.58);
});
