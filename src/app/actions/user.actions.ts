/*
 * Messages for the user slice: signing in and out, the account and its cards, rewards and points,
 * the inbox, wallet passes and referrals. A caller dispatches an instance, and NGXS finds the
 * handlers by the static `type` string, not by the class name, so a renamed class keeps working
 * while a repeated string would run the wrong handlers too. Many messages have no arguments, and
 * their handlers must get the member and any other input elsewhere. Nothing is checked here.
 */
import { AdditionalUserField } from '@app/records/additional-user-field';
import { AppleSignInResponse } from '@app/records/apple-sign-in-response';
import { NewAccount } from '@app/records/new-account';
import { PurchaseableReward } from '@app/records/purchaseable-reward';
import { Reward } from '@app/records/reward';
import { RewardVariation } from '@app/records/reward-variation';
import { SavedCard } from '@app/records/saved-card';
import { StoredValueCardInfo } from '@app/records/stored-value-card-info';
import { User } from '@app/records/user';

export class InitializeUser {
  static readonly type = '[User] Initialize User';
}

export class SetAdditionalUserFields {
  static readonly type = '[User] Set Additional User Fields';
}

export class SetRewards {
  static readonly type = '[User] Set Rewards';
  /**
   * The restaurant is needed because the slice's `rewards` are those that the current basket can
   * take. `SetLoyaltyRewards` covers the whole account and so has no arguments.
   */
  constructor(
    readonly userID: string | null,
    readonly locationID: string,
  ) {}
}

export class SetLoyaltyActivity {
  static readonly type = '[User] Set Loyalty Activity';
}

/**
 * A null in `rewardPoints` can't tell points that were never read from a member who has none. That
 * is why the slice keeps `hasReadPoints` beside it.
 */
export class SetRewardsBalances {
  static readonly type = '[User] Set Rewards Balances';
  constructor(readonly userID: string | null) {}
}

export class SetOffers {
  static readonly type = '[User] Set Offers';
  constructor(readonly userID: string | null) {}
}

export class SetSavedCards {
  static readonly type = '[User] Set Saved Cards';
  /**
   * `isAccountPage` has no default, so each caller has to say where the cards are wanted.
   */
  constructor(
    readonly userID: string | null,
    readonly isAccountPage: boolean,
  ) {}
}

export class SetPastOrders {
  static readonly type = '[User] Set Past Orders';
}

export class CreateAccount {
  static readonly type = '[User] Create Account';
  /**
   * The brand's extra fields travel beside the account, not inside it. Pass an empty array if
   * there are none, which is also how `additionalUserFields` starts.
   */
  constructor(
    readonly newAccount: NewAccount,
    readonly additionalFields: AdditionalUserField[],
  ) {}
}

export class SignIn {
  static readonly type = '[User] Sign In';
  constructor(
    readonly email: string,
    readonly password: string,
  ) {}
}

export class SignInWithToken {
  static readonly type = '[User] Sign In with Token';
  /**
   * `state` can be left out or null, and both mean that none came back. Angular's parameter map
   * gives null for a missing query parameter, so that result can be passed on directly.
   */
  constructor(
    readonly token: string,
    readonly redirectURL: string,
    /** The vendor's sign-in page has sent this back beside the code. */
    readonly state?: string | null,
  ) {}
}

export class SignInWithFacebook {
  static readonly type = '[User] Sign In with Facebook';
  constructor(
    readonly email: string,
    readonly accessToken: string,
    readonly userID: string,
  ) {}
}

/**
 * Instances have the same shape as those of `SignInWithFacebook`, so TypeScript accepts one in
 * place of the other. At run time the static `type` tells them apart.
 */
export class ConnectWithFacebook {
  static readonly type = '[User] Connect with Facebook';
  constructor(
    readonly email: string,
    readonly accessToken: string,
    readonly userID: string,
  ) {}
}

export class SignInWithApple {
  static readonly type = '[User] Sign In with Apple';
  constructor(
    readonly appleResponse: AppleSignInResponse,
    readonly redirectURI: string,
  ) {}
}

/** Stops a sign-in or sign-up that is under way. The guest stays a guest. */
export class StopSignIn {
  static readonly type = '[User] Stop Sign In';
}

export class ConnectWithApple {
  static readonly type = '[User] Connect with Apple';
  constructor(
    readonly appleResponse: AppleSignInResponse,
    readonly redirectURI: string,
  ) {}
}

export class UpdateProfileInfo {
  static readonly type = '[User] Update Profile Info';
  constructor(
    readonly user: User,
    readonly additionalFields: AdditionalUserField[],
  ) {}
}

export class LogOut {
  static readonly type = '[User] Log Out';
}

/**
 * Concerns a reward used at the till, which the slice holds as `inStoreReward`. For a reward on
 * the basket there is `RedeemReward` among the order actions.
 */
export class RedeemInStoreReward {
  static readonly type = '[User] Redeem In-Store Reward';
  constructor(readonly reward: Reward) {}
}

export class RedeemRewardPoints {
  static readonly type = '[User] Redeem Reward Points';
  constructor(readonly points: number) {}
}

/**
 * The way back takes a reward, while `RedeemRewardPoints` takes a number. A caller therefore needs
 * the `Reward` object and can't return a bare count of points.
 */
export class ReturnRewardPoints {
  static readonly type = '[User] Return Reward Points';
  constructor(readonly reward: Reward) {}
}

export class RedeemPointsFromScanner {
  static readonly type = '[User] Redeem Points from Scanner';
  constructor(readonly barcode: string) {}
}

export class DeleteSavedCard {
  static readonly type = '[User] Delete Saved Card';
  constructor(readonly card: SavedCard) {}
}

export class SaveCardAsDefault {
  static readonly type = '[User] Save Card As Default';
  constructor(readonly card: SavedCard) {}
}

export class UpdateAppliedRewards {
  static readonly type = '[User] Update Applied Rewards';
  /**
   * Null is a valid argument, so a handler has to check for it before it reads the reward's
   * fields.
   */
  constructor(readonly reward: Reward | null) {}
}

export class SendPasswordChangeRequest {
  static readonly type = '[User] Send Password Change Request';
  constructor(readonly email: string) {}
}

/**
 * Carries the password, whereas `SendPasswordChangeRequest` and `SendPasswordResetCode` carry the
 * email. All three take a single string, so the compiler can't notice a mix-up.
 */
export class SendPasswordResetRequest {
  static readonly type = '[User] Send Password Reset Request';
  constructor(readonly password: string) {}
}

export class SendPasswordResetCode {
  static readonly type = '[User] Send Password Reset Code';
  constructor(readonly email: string) {}
}

export class SetupCateringLink {
  static readonly type = '[User] Setup Catering Link';
}

export class RegisterForPushNotifications {
  static readonly type = '[User] Register for Push Notifications';
}

export class UserCheckIn {
  static readonly type = '[User] User Check In';
}

export class SetThirdPartyWrapped {
  static readonly type = '[User] Set Third Party Wrapped';
  /**
   * `thirdPartyWrapped` starts as null, so a false from here is a different value from one that
   * was never set.
   */
  constructor(readonly isThirdPartyWrapped: boolean) {}
}

export class SetLoyaltyLocations {
  static readonly type = '[User] Set Loyalty Locations';
}

export class SetPurchaseableRewards {
  static readonly type = '[User] Set Purchaseable Rewards';
}

export class PurchaseReward {
  static readonly type = '[User] Purchase Reward';
  /**
   * `variation` is undefined when the reward is bought without choosing one.
   */
  constructor(
    readonly reward: PurchaseableReward,
    readonly variation?: RewardVariation,
  ) {}
}

/**
 * No flag is passed in spite of the name, so the handler has to work out the value itself. Until
 * then `allowsTransferToLoyalty` is false.
 */
export class SetAllowLoyaltyTransfer {
  static readonly type = '[User] Set Allow Loyalty Transfer';
}

export class TransferStoredValueToLoyaltyAccount {
  static readonly type = '[User] Transfer Stored Value to Loyalty Account';
  /**
   * Names just the card that the balance comes from. There is no amount to pass.
   */
  constructor(readonly from: StoredValueCardInfo) {}
}

export class DeleteAccount {
  static readonly type = '[User] Delete Account';
}

export class SetLoyaltyRewards {
  static readonly type = '[User] Set Loyalty Rewards';
}

export class SetInboxMessages {
  static readonly type = '[User] Set Inbox Messages';
}

export class MarkMessageAsRead {
  static readonly type = '[User] Mark Message As Read';
  constructor(readonly messageId: string) {}
}

export class DeleteMessage {
  static readonly type = '[User] Delete Message';
  constructor(readonly messageId: string) {}
}

export class SetApplePassbookURL {
  static readonly type = '[User] Set Apple Passbook URL';
}

export class SetGoogleWalletData {
  static readonly type = '[User] Set Google Wallet Data';
}

export class SetGoogleWalletSaved {
  static readonly type = '[User] Set Google Wallet Saved';
  constructor(readonly objectCode: string) {}
}

export class SetReferrals {
  static readonly type = '[User] Set Referrals';
}

export class SendReferrals {
  static readonly type = '[User] Send Referrals';
  /**
   * One message text goes with the whole list of emails.
   */
  constructor(
    readonly emails: string[],
    readonly message: string,
  ) {}
}
