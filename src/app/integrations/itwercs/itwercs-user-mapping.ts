/*
 * Translates between the app's User and NewAccount records and the ItwercsGuest records of the
 * vendor, in both directions. Guests that come in are turned into users, while users, new accounts
 * and a stand-by guest for anonymous orders go out as guests. The outgoing ones get their Dtl from
 * one helper, which fills in what the caller leaves out. Nothing is kept between calls.
 */
import { CardDetails } from '@app/records/card-details';
import { NewAccount } from '@app/records/new-account';
import { User } from '@app/records/user';
import { VendorID } from '@app/records/vendor-id';
import { DateTime } from '@app/core/time/date-time';
import { environment } from '@environments/environment';
import { ItwercsGuest, ItwercsGuestDetail } from './itwercs-records';
import { toUTCText } from './itwercs-time';

export function createGuestToUser(guest: ItwercsGuest, id: VendorID): User {
  return guestToUser(guest, id);
}

/**
 * `id` wins over guest.Id unless it is null or undefined, and the result is always text, so 42
 * becomes '42'.
 */
export function guestToUser(guest: ItwercsGuest, id?: VendorID | null): User {
  return {
    userID: String(id ?? guest.Id),
    isGuest: false,
    firstName: guest.FirstName,
    lastName: guest.LastName,
    email: guest.Email,
    phoneNumber: guest.Phone,
    addresses: mapGuestAddressToUserAddresses(
      guest.Address1,
      guest.Address2,
      guest.City,
      guest.State,
      guest.Zip,
    ),
    emailOptIn: guest.Dtl.AllowEmail,
    sMSOptIn: guest.Dtl.AllowText,
    loyaltyOptIn: null,
    pushOptIn: null,
    userAsBarcode: null,
    userAsQrCode: null,
  };
}

type Text = string | null | undefined;

/**
 * Gives exactly one address even if all parts are missing: address1 is then '' and the others are
 * null. userToOrderSubmitGuest reads this first entry back.
 */
export function mapGuestAddressToUserAddresses(
  address1: Text,
  address2: Text,
  city: Text,
  state: Text,
  zip: Text,
): User['addresses'] {
  return [
    {
      address1: address1 ?? '',
      address2: address2 ?? null,
      city: city ?? null,
      state: state ?? null,
      zipCode: zip ?? null,
    },
  ];
}

/** The guest who pays. */
export function cardDetailsToOVUser(card: CardDetails): User {
  // With no addresses, userToOrderSubmitGuest later finds no first entry and sends null for each
  // part of the address.
  return {
    userID: null,
    isGuest: true,
    firstName: card.firstName,
    lastName: card.lastName,
    email: card.emailAddress,
    phoneNumber: card.phoneNumber,
    addresses: [],
    emailOptIn: false,
    sMSOptIn: false,
    loyaltyOptIn: false,
    pushOptIn: false,
    userAsBarcode: null,
    userAsQrCode: null,
  };
}

/**
 * Only the first address goes along. `!!` turns an opt-in that is null, as guestToUser leaves the
 * one for loyalty, into the plain false that Dtl holds.
 */
export function userToOrderSubmitGuest(user: User): ItwercsGuest {
  const address = user.addresses?.[0];
  return {
    Id: user.userID,
    FirstName: user.firstName ?? '',
    LastName: user.lastName ?? '',
    Address1: address?.address1 ?? null,
    Address2: address?.address2 ?? null,
    City: address?.city ?? null,
    State: address?.state ?? null,
    Zip: address?.zipCode ?? null,
    Phone: user.phoneNumber ?? null,
    Email: user.email ?? '',
    Dtl: toDetail({
      Loyalty: !!user.loyaltyOptIn,
      AllowText: !!user.sMSOptIn,
      AllowEmail: !!user.emailOptIn,
    }),
  };
}

/** For orders that belong to nobody in particular. */
export function genericUser(): ItwercsGuest {
  return {
    Id: '0',
    FirstName: 'Guest',
    Phone: '000-000-0000',
    Email: environment.itwercsGuestEmail,
    Dtl: toDetail({ GuestID: '0', FavoriteSite: '' }),
  };
}

export function accountToGuest(account: NewAccount): ItwercsGuest {
  return {
    FirstName: account.firstName,
    LastName: account.lastName,
    Phone: account.phone,
    Email: account.email,
    Password: account.password,
    Dtl: toDetail({
      AllowText: account.smsOptIn,
      AllowEmail: account.emailOptIn,
      CreatedOn: new DateTime().format("yyyy-MM-dd'T'HH:mm:ssZZZZZ"),
    }),
  };
}

/**
 * `known` is spread last, so it overrides the defaults. accountToGuest replaces CreatedOn that
 * way, and a key that is present but undefined would also win.
 */
function toDetail(known: Partial<ItwercsGuestDetail>): ItwercsGuestDetail {
  return {
    ID: 0,
    GuestID: null,
    EntID: 0,
    OrgID: 0,
    Loyalty: false,
    AllowText: false,
    AllowEmail: false,
    PerferredComm: 0,
    FavoriteSiteID: 0,
    FavoriteSite: null,
    CreatedOn: toUTCText(),
    ...known,
  };
}
