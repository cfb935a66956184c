import type { OloAppliedReward, OloReward } from '@app/integrations/olo/olo-basket-records';
import type { Brand, RewardFacts } from '../../brand';
import { rewardPicture } from '../../shop/reward-picture';

/** The membership of members who are in no loyalty program. */
const noCard = 1;

export function toOloReward(brand: Brand, reward: RewardFacts, membershipid = noCard): OloReward {
  return {
    ...toOloAppliedReward(reward),
    membershipid,
    rewardid: null,
    applied: false,
    imageurl: `/api${rewardPicture(brand, reward)}`,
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
