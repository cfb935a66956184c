import { VendorID } from './vendor-id';

/** A reward that can be applied to the basket or redeemed in the restaurant. */
export interface Reward {
  rewardID: VendorID | null;
  /** The loyalty membership that holds the reward. */
  membershipID?: VendorID | null;
  /** The reward's reference at the loyalty vendor. */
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
  /** Brand-wide ids of the products the reward is for. */
  applicableGlobalIDs?: string[];
  /** Point-of-sale ids of the products the reward is for. */
  applicablePOSIDs?: string[];
  /** What an applied reward takes off; null when the vendor's discounts don't tell. */
  discountCents?: number | null;
  isCoupon?: boolean;
  couponCode?: string | null;
  /** Banked dollars turned into a reward, which can be returned. */
  isDollarReward?: boolean;
  finePrint?: string | null;
}

/** How a reward is redeemed at the register. */
export interface RedemptionInfo {
  /** What the cashier enters or scans; null until the reward is redeemed in store. */
  redemptionCode: string | null;
  redemptionMessage?: string | null;
  expiryDate?: Date | null;
  /** Hours the code stays valid after it is issued. */
  expiryHours?: number | null;
}
