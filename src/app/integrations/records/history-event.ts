import { RedemptionInfo } from './reward';

/** One entry of a member's loyalty activity. */
export interface HistoryEvent {
  /** The vendor's word; "Redemption" marks an in-store redemption. */
  type: string;
  title: string;
  description: string;
  pointsEarned: number | null;
  pointsOff: number | null;
  dollarsEarned: number | null;
  dollarsOff: number | null;
  timeStamp: Date;
  /** The reward behind a redemption. */
  externalID?: string | number | null;
  /** What to show at the till for a redemption. */
  redemptionInfo?: RedemptionInfo | null;
  rewardsEarned?: WalletChange[];
  rewardsUsed?: WalletChange[];
}

export interface WalletChange {
  label: string;
  quantity: string | number;
  isExpiration: boolean;
}
