import { PurchaseableReward } from '@app/integrations/records/purchaseable-reward';
import { Reward } from '@app/integrations/records/reward';

/** One entry for all of a kind, with their number. They may expire on different days. */
export function mergeRewards(rewards: Reward[]): Reward[] {
  const merged = new Map<string, Reward>();
  for (const reward of rewards) {
    const kind = `${reward.name}|${reward.externalRef}`;
    const known = merged.get(kind) ?? { ...reward, expDate: null, quantity: 0 };
    merged.set(kind, { ...known, quantity: known.quantity! + (reward.quantity ?? 1) });
  }
  return [...merged.values()];
}

export function hasAppliedReward(rewards: Reward[] | null | undefined): boolean {
  return !!rewards?.some((reward) => reward.isApplied);
}

/** "banked" is the money kept in the loyalty account. */
export function withoutBankedRewards(rewards: Reward[]): Reward[] {
  return rewards.filter((reward) => reward.rewardID !== 'banked');
}

export function withoutCoupons<T extends { isCoupon?: boolean }>(rewards: T[] | null | undefined): T[] {
  return rewards?.filter((reward) => !reward.isCoupon) ?? [];
}

export function cheapestFirst(rewards: PurchaseableReward[]): PurchaseableReward[] {
  return [...rewards].sort((a, b) => a.pointCost - b.pointCost);
}
