import { VendorID } from './vendor-id';

/** The member's balances in the loyalty program. */
export interface RewardsBalances {
  points?: number | null;
  /** The unit's name as shown beside the balance. */
  pointsUnit?: string | null;
  /** The number of points needed for the next reward. */
  pointsThreshold?: number | null;
  /** Dollars that can be redeemed in the restaurant. */
  bankedRewards?: number | null;
  rewardAmounts?: RewardAmount[] | null;
  storedValueCents?: number | null;
  pointBalances?: PointBalance[];
  /** The wallet that the brand shows as the main balance. */
  homeBalance?: PointBalance | null;
  tier?: { name: string; code: VendorID };
}

export interface RewardAmount {
  /** A number of points, or money with a dollar sign. */
  amount: string | number;
  type: string;
  description: string;
  expDate: Date | null;
}

/** One point wallet. */
export interface PointBalance {
  name: string;
  longName: string;
  shortName: string;
  value: number;
  code: VendorID;
  imageURL: string;
  description: string;
  expirations?: { expirationDate: Date; amount: string | number }[];
}
