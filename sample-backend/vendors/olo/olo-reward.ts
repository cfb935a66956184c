/*
 * Writes a reward of the brand in two forms: as one that the member can still choose, and as one
 * that is applied to a basket. The first form is built on the second and overrides some of its
 * fields, so the order of the spread matters.
 */
import type { OloAppliedReward, OloReward } from '@app/integrations/olo/olo-basket-records';
import type { Brand, RewardFacts } from '../../brand';
import { day } from '../../shop/opening-hours';
import { rewardPicture } from '../../shop/reward-picture';
import { toOloTime } from './olo-time';

/** The membership of members who are in no loyalty program. */
const noCard = 1;

/**
 * The expiry is the first midnight at least 30 days from now. If now is day 100.4, adding 30 gives
 * 130.4, which is rounded up to day 131.
 */
export function toOloReward(brand: Brand, reward: RewardFacts, membershipid = noCard): OloReward {
  return {
    ...toOloAppliedReward(reward),
    membershipid,
    rewardid: null,
    applied: false,
    imageurl: `/api${rewardPicture(brand, reward)}`,
    expirationdate: toOloTime(Math.ceil(Date.now() / day + 30) * day),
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
