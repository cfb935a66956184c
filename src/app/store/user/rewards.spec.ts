/*
 * Checks the two pure functions behind the reward list with plain objects and no app. One group
 * covers which basket rewards survive the comparison with the loyalty account, the other how an
 * order's applied rewards and typed code change the marks.
 */
import { LoyaltyReward } from '@app/records/loyalty-reward';
import { Order } from '@app/records/order';
import { Reward } from '@app/records/reward';
import { heldRewards, markApplied } from './rewards';

const reward = (externalRef: string | null, name: string, more: Partial<Reward> = {}) =>
  ({ externalRef, name, rewardID: null, isApplied: false, ...more }) as Reward;

it('keeps the basket’s rewards that the account holds, by reference or name', () => {
  const held = [
    { externalReferenceID: '7', name: 'Burger on us', quantity: 2 },
    { externalReferenceID: null, name: 'Free shake' },
  ] as LoyaltyReward[];
  // The burger matches by reference although the names differ, and takes the account's name. The
  // shake has no reference and matches by name. The third matches neither way and drops out.
  const basket = [reward('7', 'Free burger'), reward(null, 'Free shake'), reward(null, 'Expired')];

  expect(heldRewards(basket, held)).toMatchObject([
    { externalRef: '7', name: 'Burger on us', quantity: 2 },
    { name: 'Free shake' },
  ]);
});

describe('applied rewards', () => {
  const typedIn = { redemptionInfo: { redemptionCode: 'FRIES' } };
  const rewards = [
    reward('1', 'Burger'),
    reward('2', 'Shake', { isApplied: true, rewardID: 20 }),
    reward('3', 'Fries', typedIn),
    reward(null, 'Cookie'),
  ];
  // Shortens each reward to one value: its id or 'by code' if applied, 'not 20' if it isn't
  // applied but still carries id 20, and null if it has neither.
  const mark = (appliedRewards: Partial<Reward>[], appliedCouponCode: string | null = null) =>
    markApplied(rewards, { appliedRewards, appliedCouponCode } as Order).map(({ isApplied, rewardID }) =>
      isApplied ? (rewardID ?? 'by code') : rewardID && `not ${rewardID}`,
    );

  it.each([
    [
      'all on the basket',
      [
        { externalRef: '1', rewardID: 11 },
        { externalRef: '2', rewardID: 22 },
      ],
      null,
      [11, 22, null, null],
    ],
    [
      'a typed code beside a reward',
      [{ externalRef: '1', rewardID: 11 }],
      'FRIES',
      [11, null, 'by code', null],
    ],
    ['a typed code alone', [], 'FRIES', [null, 'not 20', 'by code', null]],
  ])('%s', (_, applied, code, marks) => {
    // The shake starts as applied with id 20. Beside another applied reward it loses that id and
    // gives null, but with an empty list it keeps the id and gives 'not 20'.
    expect(mark(applied, code)).toEqual(marks);
  });
});
