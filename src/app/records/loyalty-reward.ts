/** A reward in the loyalty account, whether or not the basket can take it. */
export interface LoyaltyReward {
  name: string;
  description: string;
  imageURL?: string | null;
  pointCost?: number | null;
  expDate?: Date | null;
  /** Equals the `externalRef` of the same reward on the basket. */
  externalReferenceID: string | null;
  /** How many the member holds. */
  quantity?: number;
  /** Point-of-sale ids of the products the reward is for. */
  applicablePOSIDs?: string[];
  isCoupon?: boolean;
  /** The reward is also applied if this is typed as a promo code. */
  couponCode?: string | null;
}
