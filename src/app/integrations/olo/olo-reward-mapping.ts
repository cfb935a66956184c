/*
 * Turns Olo's rewards into the app's records. Rewards on the basket and those a member can still
 * use get their common fields from toPlainReward, and each function then adds what only its kind
 * has.
 */
import { DateTime } from '@app/core/time/date-time';
import { Reward } from '@app/records/reward';
import { OloAppliedReward, OloDiscount, OloReward } from './olo-basket-records';
import { toCents } from '../to-cents';

/** Reads a reward on the basket with its discount. */
export function appliedRewardToReward(reward: OloAppliedReward, discounts: OloDiscount[]): Reward {
  // Rewards and discounts are matched by text: the description has to equal the reward's label.
  // Without a match the amount is null, not zero.
  const discount = discounts.find(({ description }) => description === reward.label);
  return {
    ...toPlainReward(reward),
    rewardID: reward.rewardid,
    discountCents: discount ? toCents(discount.amount) : null,
  };
}

/** Reads a reward that the member can use. */
export function toReward(reward: OloReward): Reward {
  const { expirationdate } = reward;
  // This instant fills both expDate and the expiry in redemptionInfo, so the two agree; without a
  // date both are null.
  const expDate = expirationdate ? DateTime.from(expirationdate).instant : null;
  return {
    ...toPlainReward(reward),
    rewardID: reward.rewardid || reward.reference,
    imageURL: reward.imageurl,
    expDate,
    redemptionInfo: { redemptionCode: null, expiryHours: null, expiryDate: expDate },
  };
}

function toPlainReward(reward: OloAppliedReward) {
  return {
    membershipID: reward.membershipid,
    externalRef: reward.reference,
    name: reward.label,
    description: reward.description,
    pointCost: reward.value,
    isApplied: reward.applied,
    redeemInStore: reward.availableoffline,
    redeemOnline: reward.availableonline,
    quantity: reward.quantityavailable,
    applicableGlobalIDs: reward.items?.map(String) ?? [],
  };
}
