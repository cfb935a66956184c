import { VendorID } from './vendor-id';

/** A reward that can be applied to the basket or redeemed in the restaurant. */
export interface Reward {
  rewardID: VendorID | null;
  /** The id of the loyalty membership to which the reward belongs. */
  membershipID?: VendorID | null;
  /** The reward's id at the loyalty vendor. */
  externalRef: string | null;
  name: string;
  description: string | null;
  imageURL?: string | null;
  pointCost: number | null;
  isApplied: boolean;
  redeemOnline: boolean;
  redeemInStore: boolean;
  expDate?: Date | null;
  redemptionInfo?: RedemptionInfo;
  /** How many of this reward the member holds. */
  quantity?: number;
  /** Brand-wide ids of the products that the reward is for. */
  applicableGlobalIDs?: string[];
  /** Point-of-sale ids of the products that the reward is for. */
  applicablePOSIDs?: string[];
  /** The discount of an applied reward; null if the vendor doesn't tell it. */
  discountCents?: number | null;
  isCoupon?: boolean;
  couponCode?: string | null;
  /** The reward was made of banked dollars, and can be turned back into them. */
  isDollarReward?: boolean;
  finePrint?: string | null;
}

/** How to redeem a reward at the till. */
export interface RedemptionInfo {
  /** The code that the cashier types or scans; null until the reward is redeemed in the restaurant. */
  redemptionCode: string | null;
  redemptionMessage?: string | null;
  expiryDate?: Date | null;
  /** The number of hours for which the code is valid. */
  expiryHours?: number | null;
}
