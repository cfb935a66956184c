/*
 * Runs five events through dollarRewards and checks that two come out as rewards, in the order
 * they went in.
 */
import { HistoryEvent } from '@app/records/history-event';
import { dollarRewards } from './dollar-rewards';

const redemptionInfo = { redemptionCode: 'D-1' };
const event = (dollarsOff: number, more: Partial<HistoryEvent> = {}) =>
  ({ title: 'Rewards Redeemed', dollarsOff, redemptionInfo, ...more }) as HistoryEvent;

it('finds the rewards made of dollars whose codes are still valid, in their order', () => {
  // The visit, the event without redemption info and the one that expired in 2020 drop out. The
  // last event's own id, 4, goes before the code D-1.
  const activity = [
    event(5),
    event(7, { title: 'Visit' }),
    event(8, { redemptionInfo: null }),
    event(9, { redemptionInfo: { ...redemptionInfo, expiryDate: new Date('2020-01-31') } }),
    event(2.5, { externalID: 4 }),
  ];
  expect(dollarRewards(activity, 'USD')).toMatchObject([
    { name: '$5 off', rewardID: 'D-1', isDollarReward: true, redemptionInfo },
    { name: '$2.5 off', rewardID: 4 },
  ]);
});
