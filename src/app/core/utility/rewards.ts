import { currentTime } from '@app/core/time/current-time';
import { Menu } from '@app/records/menu';
import { Product } from '@app/records/product';
import { PurchaseableReward } from '@app/records/purchaseable-reward';
import { RedemptionInfo, Reward } from '@app/records/reward';

/** Null until they are loaded. */
type List<T> = T[] | null | undefined;

/** Merges equal rewards into one entry with their number. They may expire on different days. */
export function mergeRewards(rewards: List<Reward>): Reward[] {
  const merged = new Map<string, Reward>();
  for (const reward of rewards ?? []) {
    const kind = `${reward.name}|${reward.externalRef}`;
    const known = merged.get(kind) ?? { ...reward, expDate: null, quantity: 0 };
    merged.set(kind, { ...known, quantity: known.quantity! + (reward.quantity ?? 1) });
  }
  return [...merged.values()];
}

export function hasAppliedReward(rewards: List<Reward>): boolean {
  return !!rewards?.some((reward) => reward.isApplied);
}

/** Leaves out the money kept in the loyalty account, whose id is "banked". */
export function withoutBankedRewards(rewards: List<Reward>): Reward[] {
  return rewards?.filter((reward) => reward.rewardID !== 'banked') ?? [];
}

export function withoutCoupons<T extends { isCoupon?: boolean }>(rewards: List<T>): T[] {
  return rewards?.filter((reward) => !reward.isCoupon) ?? [];
}

export function isExpired(code: RedemptionInfo | null | undefined): boolean {
  return !!code?.expiryDate && code.expiryDate <= currentTime();
}

/** The products on the menu that the reward is for. */
export function dishesFor({ applicableGlobalIDs, applicablePOSIDs }: Reward, menu: Menu | null): Product[] {
  const products = menu?.categories.flatMap((category) => category.products) ?? [];
  return products.filter(
    ({ globalID, loyaltyPOSIDs }) =>
      (!!globalID && !!applicableGlobalIDs?.includes(globalID)) ||
      !!loyaltyPOSIDs?.some((id) => applicablePOSIDs?.includes(id)),
  );
}

/** Those without a cost come last. */
export function cheapestFirst(rewards: List<PurchaseableReward>): PurchaseableReward[] {
  const costOf = ({ pointCost }: PurchaseableReward) => (isNaN(pointCost) ? Infinity : pointCost);
  return [...(rewards ?? [])].sort((a, b) => costOf(a) - costOf(b));
}
