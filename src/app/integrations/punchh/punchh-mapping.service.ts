/*
 * Converts the records that Punchh sends into the app's own, through plain functions that one
 * injectable class hands out as fields. They hold no state and make no requests, so they can be
 * called in any order. Ids become strings on the way and dates go through shared helpers. The
 * class also passes on the functions that turn failed requests into errors for the guest.
 */
import { Injectable } from '@angular/core';
import { HistoryEvent } from '@app/records/history-event';
import { InboxMessage } from '@app/records/inbox-message';
import { LoyaltyReward } from '@app/records/loyalty-reward';
import { LoyaltyLocation, User } from '@app/records/user';
import { toDate, toExpiry } from '../to-date';
import { barCodeErr, createAccountError, loginError } from './punchh-errors';
import { PunchhEvent, PunchhLocation, PunchhMember, PunchhMessage, PunchhRedeemable } from './punchh-records';

/** Turns Punchh's records into the app's own. */
@Injectable({ providedIn: 'root' })
export class PunchhMappingService {
  readonly toUser = toUser;
  readonly accountHistoryToHistoryEvents = (events: PunchhEvent[]) => events.map(toHistoryEvent);
  readonly messageToInboxMessage = messageToInboxMessage;
  readonly punchhLocationToLoyaltyLocation = punchhLocationToLoyaltyLocation;
  readonly redeemableToLoyaltyReward = redeemableToLoyaltyReward;

  readonly loginError = loginError;
  readonly createAccountError = createAccountError;
  readonly barCodeErr = barCodeErr;
}

/**
 * The favorite is matched as a string, so the number 301 finds the location "301" but not "30".
 * Without a favorite, or with an empty list as for a new account, favoriteLocation is null.
 */
function toUser(member: PunchhMember, locations: LoyaltyLocation[]): User {
  const { favourite_locations: favorite } = member;
  return {
    userID: String(member.id),
    isGuest: false,
    firstName: member.first_name,
    lastName: member.last_name,
    phoneNumber: member.phone,
    email: member.email,
    userAsBarcode: member.user_as_barcode,
    userAsQrCode: member.user_as_qrcode,
    favoriteLocation: locations.find(({ locationID }) => locationID === String(favorite)) ?? null,
    birthday: member.birthday ? toDate(member.birthday) : null,
    providerSpecificFields: { ...member },
  };
}

function toHistoryEvent(event: PunchhEvent): HistoryEvent {
  // Only a redemption's details count: a "Checkin" that carries a tracking code still gets a null
  // externalID and no redemptionInfo.
  const details = event.event_name === 'Redemption' ? event.event_details : null;
  return {
    type: event.event_name,
    title: event.title,
    description: event.description,
    pointsEarned: null,
    pointsOff: null,
    dollarsEarned: null,
    dollarsOff: toDollarsOff(event.event_value ?? ''),
    timeStamp: toDate(event.date),
    externalID: details?.redeemable_id ?? null,
    redemptionInfo: details
      ? {
          redemptionCode: details.internal_tracking_code,
          redemptionMessage: details.redemption_message,
          expiryDate: details.expiring_on ? toExpiry(details.expiring_on) : null,
        }
      : null,
  };
}

/** Money that was taken off is in brackets, as in "($5.00)". */
function toDollarsOff(value: string): number {
  // "+$5.00" has to be caught here, because without its first and last character it reads "$5.0"
  // and would pass for money taken off.
  const isGain = value.startsWith('+') && !value.endsWith('points');
  // Inside "($5.00)" the first character is "$". In "+25 points" it is "2" and in an empty text
  // there is none, so both give 0.
  if (value.includes('Item') || isGain || value.slice(1, -1)[0] !== '$') return 0;
  // Cuts "($5.00)" down to "5.00", which gives 5. If no number follows the "$", NaN becomes 0.
  return parseFloat(value.slice(2, -1)) || 0;
}

/**
 * A message counts as unread as long as read_at is missing, null or empty.
 */
function messageToInboxMessage(message: PunchhMessage): InboxMessage {
  return {
    messageID: String(message.message_id),
    title: message.title,
    body: message.body,
    imageURL: message.hero_content?.url,
    date: toDate(message.created_at),
    read: !!message.read_at,
  };
}

/**
 * The id must be a string, since toUser compares it with ===. Coordinates may come as text, hence
 * Number.
 */
function punchhLocationToLoyaltyLocation(location: PunchhLocation): LoyaltyLocation {
  return {
    locationID: String(location.location_id),
    name: location.name,
    address: {
      address1: location.address,
      address2: null,
      city: location.city,
      state: location.state,
      zipCode: location.post_code,
      country: location.country,
      latitude: Number(location.latitude),
      longitude: Number(location.longitude),
    },
  };
}

function redeemableToLoyaltyReward(redeemable: PunchhRedeemable): LoyaltyReward {
  return {
    name: redeemable.name,
    description: redeemable.description,
    imageURL: redeemable.image,
    pointCost: redeemable.points,
    expDate: redeemable.expiry_date ? toDate(redeemable.expiry_date) : null,
    externalReferenceID: String(redeemable.redeemable_id),
  };
}
