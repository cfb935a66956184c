import { UserStateModel } from '@app/actions/user-state.model';

/** What belongs to a member, and so goes with the member. */
export const withoutMember = {
  savedCards: null,
  activity: null,
  rewards: null,
  loyaltyRewards: null,
  rewardPoints: null,
  purchaseableRewards: null,
  offers: null,
  pastOrders: null,
  inStoreReward: null,
  checkInCode: null,
  allowsTransferToLoyalty: false,
  inboxMessages: null,
  applePassbookURL: null,
  googleWalletData: null,
  referrals: [],
} satisfies Partial<UserStateModel>;
