/*
 * Converts Spendgo's member, balance and reward records into the app's `User`, `RewardsBalances`,
 * `RewardAmount` and `Reward`. The conversions are plain functions that keep no state and don't
 * use `this`, so callers may hand them straight to `map`. Each reward of a balance goes through
 * the same function that is also offered separately. Fields without a counterpart in Spendgo's
 * records get null or a fixed value. The functions for failures come from `spendgo-errors` and are
 * only passed on.
 */
import { Injectable } from '@angular/core';
import { Reward } from '@app/records/reward';
import { RewardAmount, RewardsBalances } from '@app/records/rewards-balances';
import { User } from '@app/records/user';
import { toDate } from '../to-date';
import { loginError, passwordResetError, spendgoErrorToOrvantaError, statusError } from './spendgo-errors';
import { SpendgoBalance, SpendgoMember, SpendgoReward } from './spendgo-records';

/** Turns Spendgo's records into the app's own. */
@Injectable({ providedIn: 'root' })
export class SpendgoMappingService {
  readonly retrieveMemberResponseToUser = retrieveMemberResponseToUser;
  readonly retrieveMemberBalanceRequestToRewardsBalances = retrieveMemberBalanceRequestToRewardsBalances;
  readonly rewardToRewardsBalanceAmount = rewardToRewardsBalanceAmount;
  readonly retrieveMemberBalanceRequestRewardToOVReward = retrieveMemberBalanceRequestRewardToOVReward;

  // Failures
  readonly statusError = statusError;
  readonly loginError = loginError;
  readonly passwordResetError = passwordResetError;
  readonly spendgoErrorToOrvantaError = spendgoErrorToOrvantaError;
}

/** The till finds members by their phone number. */
function retrieveMemberResponseToUser(member: SpendgoMember): User {
  const { spendgo_id, phone, first_name, last_name, email, dob, email_opt_in, sms_opt_in } = member;
  // The phone number fills the barcode, the QR code and the phone field alike. A null, missing or
  // empty `dob` never reaches `toDate`. The whole record travels along in
  // `providerSpecificFields`, which keeps the brand's additional fields.
  return {
    userID: spendgo_id as string,
    isGuest: false,
    userAsBarcode: phone,
    userAsQrCode: phone,
    firstName: first_name,
    lastName: last_name,
    email,
    birthday: dob ? toDate(dob) : null,
    phoneNumber: phone,
    addresses: [],
    emailOptIn: email_opt_in,
    sMSOptIn: sms_opt_in,
    loyaltyOptIn: true,
    pushOptIn: null,
    cardNumber: null,
    favoriteLocation: null,
    providerSpecificFields: member,
  };
}

function retrieveMemberBalanceRequestToRewardsBalances(balance: SpendgoBalance): RewardsBalances {
  // With `||`, a threshold of 0 becomes null just like a missing one, while 100 stays 100. Null or
  // missing rewards become an empty list.
  return {
    points: balance.quantity,
    pointsUnit: balance.units,
    pointsThreshold: balance.spend_threshold || null,
    rewardAmounts: balance.rewards?.map(rewardToRewardsBalanceAmount) ?? [],
    bankedRewards: null,
    storedValueCents: null,
  };
}

function rewardToRewardsBalanceAmount(reward: SpendgoReward): RewardAmount {
  return {
    amount: String(reward.quantity),
    type: String(reward.offer),
    description: reward.label,
    expDate: reward.next_expires_at ? toDate(reward.next_expires_at) : null,
  };
}

/** Shows what the member has. It can be redeemed only on a basket. */
function retrieveMemberBalanceRequestRewardToOVReward({ label, points }: SpendgoReward): Reward {
  // A price of 0 points becomes null, too.
  return {
    rewardID: null,
    membershipID: null,
    externalRef: null,
    name: label,
    description: null,
    finePrint: null,
    imageURL: null,
    pointCost: points || null,
    redemptionInfo: { redemptionCode: null },
    isApplied: false,
    redeemInStore: false,
    redeemOnline: false,
    isDollarReward: false,
    isCoupon: false,
    couponCode: null,
  };
}
