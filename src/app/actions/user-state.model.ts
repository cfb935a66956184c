import { AdditionalUserField } from '@app/records/additional-user-field';
import { CateringLink } from '@app/records/catering-link';
import { CheckInCode } from '@app/records/check-in-code';
import { GooglePassData } from '@app/records/google-pass-data';
import { HistoryEvent } from '@app/records/history-event';
import { InboxMessage } from '@app/records/inbox-message';
import { LoyaltyReward } from '@app/records/loyalty-reward';
import { Offer } from '@app/records/offer';
import { Order } from '@app/records/order';
import { PurchaseableReward } from '@app/records/purchaseable-reward';
import { Referral } from '@app/records/referral';
import { Reward } from '@app/records/reward';
import { RewardsBalances } from '@app/records/rewards-balances';
import { SavedCard } from '@app/records/saved-card';
import { LoyaltyLocation, User } from '@app/records/user';
import { StateContext } from '@ngxs/store';

export interface UserStateModel {
  /** The signed-in member or a guest; null until the visit has begun. */
  user: User | null;
  savedCards: SavedCard[] | null;
  activity: HistoryEvent[] | null;
  /** The rewards that can be applied to the current basket. */
  rewards: Reward[] | null;
  /** All rewards in the loyalty account, also those that the basket can't take. */
  loyaltyRewards: LoyaltyReward[] | null;
  rewardPoints: RewardsBalances | null;
  /** Also if the member turned out to have none, or if they couldn't be read. */
  hasReadPoints: boolean;
  purchaseableRewards: PurchaseableReward[] | null;
  offers: Offer[] | null;
  pastOrders: Order[] | null;
  /** The reward being redeemed at the till, with its code. */
  inStoreReward: Reward | null;
  /** The member was signed in with a token from another site that shows this one. */
  thirdPartyWrapped: boolean | null;
  cateringLink: CateringLink | null;
  checkInCode: CheckInCode | null;
  loyaltyLocations: LoyaltyLocation[] | null;
  /** A gift card's balance may be moved into the loyalty account. */
  allowsTransferToLoyalty: boolean;
  inboxMessages: InboxMessage[] | null;
  /** The account fields that the brand adds to its forms. */
  additionalUserFields: AdditionalUserField[];
  applePassbookURL: string | null;
  googleWalletData: GooglePassData | null;
  referrals: Referral[];
  referralsSupported: boolean;
}

export const userDefaults: UserStateModel = {
  user: null,
  savedCards: null,
  activity: null,
  rewards: null,
  loyaltyRewards: null,
  rewardPoints: null,
  hasReadPoints: false,
  purchaseableRewards: null,
  offers: null,
  pastOrders: null,
  inStoreReward: null,
  thirdPartyWrapped: null,
  cateringLink: null,
  checkInCode: null,
  loyaltyLocations: null,
  allowsTransferToLoyalty: false,
  inboxMessages: null,
  additionalUserFields: [],
  applePassbookURL: null,
  googleWalletData: null,
  referrals: [],
  referralsSupported: false,
};

export type UserContext = StateContext<UserStateModel>;
