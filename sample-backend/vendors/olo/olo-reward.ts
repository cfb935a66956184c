import type { OloAppliedReward, OloReward } from '@app/integrations/olo/olo-basket-records';
import type { RewardFacts } from '../../brand';

/** All members have the same number. The app only has to send it back. */
const membershipID = 1;

export function toOloReward(reward: RewardFacts): OloReward {
  return {
    ...toOloAppliedReward(reward),
    rewardid: null,
    applied: false,
    imageurl: null,
    expirationdate: null,
  };
}

export function toOloAppliedReward({
  id,
  name,
  description,
  points,
  products,
}: RewardFacts): OloAppliedReward {
  return {
    membershipid: membershipID,
    rewardid: id,
    reference: String(id),
    label: name,
    description,
    value: points,
    applied: true,
    availableonline: true,
    availableoffline: true,
    quantityavailable: 1,
    items: products,
  };
}
