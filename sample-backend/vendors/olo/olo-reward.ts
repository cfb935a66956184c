import type { OloAppliedReward, OloReward } from '@app/integrations/olo/olo-basket-records';
import type { RewardFacts } from '../../brand';

/** The membership of members who are in no loyalty program. */
const noCard = 1;

export function toOloReward(reward: RewardFacts, membershipid = noCard): OloReward {
  return {
    ...toOloAppliedReward(reward),
    membershipid,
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
    membershipid: noCard,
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
