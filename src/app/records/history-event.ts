import { RedemptionInfo } from './reward';

/** One entry of a member's loyalty activity. */
export interface HistoryEvent {
  /** The vendor's name for it; "Redemption" marks a reward that was redeemed in the restaurant. */
  type: string;
  title: string;
  description: string;
  pointsEarned: number | null;
  pointsOff: number | null;
  dollarsEarned: number | null;
  dollarsOff: number | null;
  timeStamp: Date;
  /** The id of the redeemed reward. */
  externalID?: string | number | null;
  /** The code to show at the till. */
  redemptionInfo?: RedemptionInfo | null;
  rewardsEarned?: WalletChange[];
  rewardsUsed?: WalletChange[];
}

export interface WalletChange {
  label: string;
  quantity: string | number;
  isExpiration: boolean;
}
