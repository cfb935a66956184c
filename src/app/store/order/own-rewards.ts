import { remembered } from '@app/core/storage/remembered';
import { GroupOrder, isFriend } from '@app/records/group-order';
import { Order } from '@app/records/order';
import { Reward } from '@app/records/reward';
import { VendorID } from '@app/records/vendor-id';

/**
 * The ids of the rewards that the guest has redeemed as a friend in this group order; null if they aren't its
 * friend. Not every vendor tells whose a reward is.
 */
export function friendsRewards(group: GroupOrder | null): VendorID[] | null {
  const noted = remembered.friendsRewards.get();
  if (!noted || noted.groupID !== group?.groupOrderID) return null;
  const inTabs = remembered.friendsRewardsInTabs.get();
  return inTabs?.groupID === noted.groupID ? [...noted.rewardIDs, ...inTabs.rewardIDs] : noted.rewardIDs;
}

/** Who comes back to a group order keeps their rewards in it. */
export function beginAsFriend(group: GroupOrder): void {
  if (!friendsRewards(group)) remembered.friendsRewards.set({ groupID: group.groupOrderID, rewardIDs: [] });
}

/** Does nothing if the guest isn't a friend in this group order. */
export function noteRewards(group: GroupOrder | null, rewards: Reward[]): void {
  if (!group || !friendsRewards(group)) return;
  const note = { groupID: group.groupOrderID, rewardIDs: rewards.flatMap(({ rewardID }) => rewardID ?? []) };
  remembered.friendsRewards.set(note);
  remembered.friendsRewardsInTabs.set(note);
}

/**
 * Whether a chosen reward will get onto the basket. Friends in a group order don't come to its checkout, where
 * rewards without a dish are applied.
 */
export function canBeUsedIn(group: GroupOrder | null, { applicableGlobalIDs }: Reward): boolean {
  return !isFriend(group) || !!applicableGlobalIDs?.length;
}

/**
 * The basket with only those rewards and that coupon that the guest may take off again. Friends in a group order
 * may do so with their own rewards, all others with everything.
 */
export function ownPart<T extends Pick<Order, 'appliedRewards' | 'appliedCouponCode'>>(
  basket: T,
  group: GroupOrder | null,
): T {
  const ids = friendsRewards(group);
  if (!ids) return basket;
  const appliedRewards = basket.appliedRewards.filter(({ rewardID }) => rewardID && ids.includes(rewardID));
  return { ...basket, appliedRewards, appliedCouponCode: null };
}
