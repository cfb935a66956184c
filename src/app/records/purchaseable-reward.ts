import { RewardVariation } from './reward-variation';

/** A reward that can be bought with points. */
export interface PurchaseableReward {
  rewardID: string;
  name: string;
  description: string;
  /** NaN if the vendor doesn't tell it. */
  pointCost: number;
  imageURL?: string;
  variations: RewardVariation[] | null;
}
