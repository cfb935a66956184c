import { RewardVariation } from './reward-variation';

/** A reward that can be bought with points. */
export interface PurchaseableReward {
  rewardID: string;
  name: string;
  description: string;
  pointCost: number;
  imageURL: string;
  variations: RewardVariation[] | null;
}
