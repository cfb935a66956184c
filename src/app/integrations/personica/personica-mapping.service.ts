/*
 * Converts Personica's members, points, offers and activities into the app's records, and accounts
 * and users into Personica's. It keeps no state, and its converters are arrow functions, so they
 * can be handed straight to `map`. One `PersonicaOffer` can become an offer, a reward or a loyalty
 * reward, with `toPlaces` and `toLastDay` as shared helpers. Fields that these records don't fill
 * are set to null.
 */
import { Injectable } from '@angular/core';
import { DateTime } from '@app/core/time/date-time';
import { AdditionalUserField } from '@app/records/additional-user-field';
import { HistoryEvent } from '@app/records/history-event';
import { LoyaltyReward } from '@app/records/loyalty-reward';
import { NewAccount } from '@app/records/new-account';
import { Offer } from '@app/records/offer';
import { Reward } from '@app/records/reward';
import { RewardsBalances } from '@app/records/rewards-balances';
import { User } from '@app/records/user';
import { toDate, toExpiry } from '../to-date';
import {
  PersonicaActivity,
  PersonicaMember,
  PersonicaMemberUpdate,
  PersonicaNewMember,
  PersonicaOffer,
  PersonicaPoints,
} from './personica-records';

/** Turns Personica's records into the app's own and back. */
@Injectable({ providedIn: 'root' })
export class PersonicaMappingService {
  // Members

  readonly memberResponseToUser = (member: PersonicaMember): User => {
    // The number becomes text once and serves as the ID and as the content of both codes: 123
    // gives `'123'` in all three.
    const userID = String(member.memberId);
    return {
      userID,
      userAsBarcode: userID,
      userAsQrCode: userID,
      isGuest: false,
      firstName: member.firstName,
      lastName: member.lastName,
      email: member.emailAddress,
      birthday: member.dOB ? new Date(member.dOB) : null,
      phoneNumber: member.phoneNumber,
      emailOptIn: member.emailOptIn,
      sMSOptIn: member.sMSOptIn,
      loyaltyOptIn: member.loyaltyOptIn,
      pushOptIn: member.pushOptIn,
      providerSpecificFields: member,
    };
  };

  /**
   * The additional fields are spread last, so one with the same name replaces the value above it.
   * Empty ones are dropped first and can't blank out anything. A missing birthday is passed on as
   * it is, without a conversion.
   */
  readonly newAccountToMember = (
    account: NewAccount,
    additionalFields: AdditionalUserField[],
  ): PersonicaNewMember => ({
    firstName: account.firstName,
    lastName: account.lastName,
    password: account.password,
    emailAddress: account.email,
    dOB: account.dob && new DateTime(toDate(account.dob)).toShortDate(),
    phoneNumber: account.phone,
    emailOptIn: account.emailOptIn,
    sMSOptIn: account.smsOptIn,
    loyaltyOptIn: true,
    isRequestFromJoinPage: true,
    ...Object.fromEntries(
      additionalFields
        .filter(({ value }) => value)
        .map(({ providerFieldName, value }) => [providerFieldName, value]),
    ),
  });

  /**
   * The user must be a signed-in member, whose `userID` comes from `memberResponseToUser`. A
   * guest's is null and names nobody.
   */
  readonly userToMemberUpdate = (user: User): PersonicaMemberUpdate => ({
    memberID: user.userID,
    emailAddress: user.email,
    phoneNumber: user.phoneNumber,
    firstName: user.firstName,
    lastName: user.lastName,
    emailOptIn: user.emailOptIn,
    sMSOptIn: user.sMSOptIn,
    isRequestFromJoinPage: true,
  });

  // Points and rewards

  readonly toRewardsBalances = ({ earnedPoints, pointsToNextReward }: PersonicaPoints): RewardsBalances => ({
    points: earnedPoints,
    pointsThreshold: earnedPoints + pointsToNextReward,
    bankedRewards: null,
    rewardAmounts: null,
    storedValueCents: null,
  });

  /**
   * The date is the bare day from `toLastDay`, whereas `toReward` gives the same text to
   * `toExpiry`.
   */
  readonly toOffer = (offer: PersonicaOffer): Offer => ({
    name: offer.offerPublicName,
    description: offer.offerPublicDescription,
    id: offer.offerId,
    couponCode: offer.couponCode,
    expireDate: toLastDay(offer),
    ...toPlaces(offer),
  });

  /**
   * `redemptionCode` must stay the coupon code, because `redeemReward` in the loyalty service
   * sends it to Olo. The offer says nothing about the basket, so `isApplied` starts as false even
   * if the coupon is in use there.
   */
  readonly toReward = (offer: PersonicaOffer): Reward => ({
    rewardID: offer.offerId,
    externalRef: String(offer.offerId),
    name: offer.offerPublicName,
    description: offer.offerPublicDescription,
    redemptionInfo: {
      redemptionCode: offer.couponCode,
      redemptionMessage: offer.offerPublicDescription,
      expiryDate: offer.offerExpirationDate ? toExpiry(offer.offerExpirationDate) : null,
    },
    ...toPlaces(offer),
    isApplied: false,
    isDollarReward: false,
    membershipID: null,
    pointCost: null,
    finePrint: null,
    imageURL: null,
  });

  /**
   * Carries no coupon code, so such an entry can be shown but not redeemed from its own data.
   */
  readonly toLoyaltyReward = (offer: PersonicaOffer): LoyaltyReward => ({
    name: offer.offerPublicName,
    description: offer.offerPublicDescription,
    expDate: toLastDay(offer),
    pointCost: null,
    externalReferenceID: null,
  });

  /**
   * The discount is made a number: `'2.50'` becomes 2.5, and an empty text 0.
   */
  readonly toHistoryEvent = (activity: PersonicaActivity): HistoryEvent => ({
    type: activity.type,
    title: activity.publicDescription,
    description: activity.desc,
    pointsEarned: activity.pointsEarned,
    pointsOff: null,
    dollarsEarned: null,
    dollarsOff: Number(activity.offerDiscount),
    timeStamp: toDate(activity.eventDate),
    externalID: activity.offerId,
  });
}

/**
 * `'1'` means both places, `'2'` only the restaurant and `'3'` only online. With another value the
 * offer can be used in neither. The comparison is strict, so the number 1 wouldn't match.
 */
function toPlaces({ onlineinStore }: PersonicaOffer) {
  return {
    redeemOnline: onlineinStore === '1' || onlineinStore === '3',
    redeemInStore: onlineinStore === '1' || onlineinStore === '2',
  };
}

/** The day that is written, wherever the guest is. */
function toLastDay({ offerExpirationDate: text }: PersonicaOffer): Date | null {
  // Cuts off a time and zone after the day, since converting them could move the date to the day
  // before or after. Text that doesn't begin with year, month and day goes to `toDate` whole, and
  // a missing or empty one gives null.
  return text ? toDate(/^\d{4}-\d\d-\d\d/.exec(text)?.[0] ?? text) : null;
}
