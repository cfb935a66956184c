/** A reward of the loyalty account, whatever is in the basket. */
export interface LoyaltyReward {
  name: string;
  description: string;
  imageURL?: string | null;
  pointCost?: number | null;
  expDate?: Date | null;
  /** Pairs the reward with the basket's reward of the same `externalRef`. */
  externalReferenceID: string | null;
  /** How many the member holds. */
  quantity?: number;
  /** Point-of-sale ids of the products the reward is for. */
  applicablePOSIDs?: string[];
  isCoupon?: boolean;
  /** Typed as promo code, it applies the reward. */
  couponCode?: string | null;
}
