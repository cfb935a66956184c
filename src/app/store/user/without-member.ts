import { UserStateModel } from '@app/actions/user-state.model';

/** The fields that belong to a member, empty as after a sign-out. */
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
