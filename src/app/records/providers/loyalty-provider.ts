import { Observable } from 'rxjs';
import { CheckInCode } from '../check-in-code';
import { GooglePassData } from '../google-pass-data';
import { HistoryEvent } from '../history-event';
import { InboxMessage } from '../inbox-message';
import { LoyaltyReward } from '../loyalty-reward';
import { Offer } from '../offer';
import { Order } from '../order';
import { PurchaseableReward } from '../purchaseable-reward';
import { Referral } from '../referral';
import { Reward } from '../reward';
import { RewardVariation } from '../reward-variation';
import { RewardsBalances } from '../rewards-balances';
import { StoredValueCardInfo } from '../stored-value-card-info';
import { LoyaltyLocation } from '../user';
import { Provider } from './provider-keys';

/** A loyalty program. Every operation answers once or fails, unless its comment says otherwise. */
export interface LoyaltyProvider extends Provider {
  // Balances and activity; null when signed out
  getPointsBalance(userID: string | null): Observable<RewardsBalances | null>;
  getOffers(userID: string | null): Observable<Offer[] | null>;
  getLoyaltyActivity(): Observable<HistoryEvent[] | null>;

  // Rewards on the basket
  /** The rewards that can be applied to the current basket. */
  getRewards(userID: string | null, locationID: string): Observable<Reward[] | null>;
  /** All rewards in the loyalty account. Undefined if the vendor can't list them. */
  readonly getAvailableLoyaltyRewards:
    ((userID: string | null) => Observable<LoyaltyReward[] | null>) | undefined;
  /**
   * The rewards for the basket are listed by the member's linked account at the ordering vendor, if there is
   * one.
   */
  readonly usesLinkedAccount: boolean;
  /** Rewards are redeemed as coupons. */
  readonly redeemsWithCoupons: boolean;
  redeemReward(reward: Reward): Observable<Order>;
  removeAppliedReward(reward: Reward, orderID: string): Observable<Order>;

  // In the restaurant
  /** The vendor makes a new code for each redemption, which `redeemInStoreReward` answers. */
  readonly hasRedemptionCodes: boolean;
  /** Answers the reward with the code for the till. */
  redeemInStoreReward(reward: Reward): Observable<Reward>;
  /** Turns banked dollars into a reward for the till. */
  redeemBankedPoints(points: number): Observable<Pick<Reward, 'redemptionInfo'>>;
  /** Turns such a reward back into banked dollars. */
  voidBankedPoints(reward: Reward): Observable<unknown>;
  redeemPointsFromScanner(barcode: string): Observable<unknown>;
  earnPoints(code: string): Observable<unknown>;
  checkInAtStore(): Observable<CheckInCode | null>;

  // Rewards for points
  getPurchaseableRewards(): Observable<PurchaseableReward[] | null>;
  /** Answers false if the purchase failed. */
  purchaseReward(reward: PurchaseableReward, variation?: RewardVariation): Observable<boolean>;

  // Stored value
  canTransferGiftCardToAccount(): Observable<boolean>;
  transferGiftCardBalanceToAccount(from: StoredValueCardInfo): Observable<{ success: boolean }>;
  getLoyaltyStoredValueCardInfo(userID: string | null): Observable<StoredValueCardInfo>;

  getLoyaltyLocations(): Observable<LoyaltyLocation[]>;

  // Inbox; every operation answers the whole list
  /** Undefined if the vendor sends no messages. */
  readonly getMessages: ((userID: string | null) => Observable<InboxMessage[]>) | undefined;
  markMessageAsRead(userID: string | null, messageID: string): Observable<InboxMessage[]>;
  deleteMessage(userID: string | null, messageID: string): Observable<InboxMessage[]>;

  // Wallet passes
  getApplePassUrl(userID: string | null): Observable<string | null>;
  getGooglePassData(userID: string | null): Observable<GooglePassData | null>;
  markGooglePassAsSaved(userID: string | null, objectCode: string): Observable<boolean>;

  // Referrals
  supportsReferrals(): boolean;
  getReferrals(userID: string | null): Observable<Referral[]>;
  /** Answers the whole list. */
  sendReferrals(userID: string | null, emails: string[], message: string): Observable<Referral[]>;
}
