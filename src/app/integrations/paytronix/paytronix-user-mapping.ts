/*
 * Turns Paytronix's records of members and stores into the app's own. `infoToUser` first brings
 * the remembered account and card up to date and then fills the user from them, so the order of
 * its steps matters. The session service shares these two values: it falls back on them when a
 * record lacks them, and clears them when the session ends.
 */
import { remembered } from '@app/core/storage/remembered';
import { LoyaltyLocation, User } from '@app/records/user';
import { environment } from '@environments/environment';
import { toDate } from '../to-date';
import { PaytronixAccount, PaytronixGuest, PaytronixStore } from './paytronix-records';

const { facebookIntegration, appleIntegration } = environment.paytronix;

/** Also remembers the member's account and card for the visit. */
export function infoToUser(
  { accountIds, primaryCardNumbers, ...guest }: PaytronixGuest,
  account: PaytronixAccount,
  loyaltyLocations: LoyaltyLocation[],
): User {
  const accountID = accountIds?.at(-1);
  const card = primaryCardNumbers?.at(-1);
  // Compared as text, because the remembered ID is text: 1 and `'1'` are the same account. A
  // record without an account leaves everything as it is.
  if (accountID && String(accountID) !== remembered.paytronixAccountID.get()) {
    // Another member may have signed out in another tab.
    remembered.paytronixCardNumber.clear();
    remembered.paytronixAccountID.set(String(accountID));
  }
  // Must come after the clearing above, which would otherwise remove the new member's card.
  if (card) remembered.paytronixCardNumber.set(String(card));

  // Read back instead of using `card`, so that a record without a card still gets the remembered
  // one.
  const cardNumber = remembered.paytronixCardNumber.get();
  const fields = guest.fields ?? {};
  const store = account.fields?.favoriteStore;
  return {
    userID: remembered.paytronixAccountID.get(),
    isGuest: false,
    firstName: fields.firstName ?? '',
    lastName: fields.lastName ?? '',
    email: fields.email || account.username || '',
    phoneNumber: fields.mobilePhone ?? '',
    birthday: fields.dateOfBirth ? toDate(fields.dateOfBirth) : null,
    emailOptIn: fields.optIn ?? false,
    sMSOptIn: fields.textCampaignOptIn ?? false,
    cardNumber,
    userAsBarcode: cardNumber,
    userAsQrCode: cardNumber,
    providerSpecificFields: fields,
    connectedWithFacebook: isConnected(account, facebookIntegration),
    connectedWithApple: isConnected(account, appleIntegration),
    ...(store && {
      favoriteLocation: loyaltyLocations.find(({ locationID }) => locationID === String(store.code)),
    }),
  };
}

/**
 * The code becomes text, because `infoToUser` finds the favorite store by comparing text: 12
 * matches `'12'`.
 */
export function ptxStoreToLoyaltyLocation({
  code,
  name,
  address,
  ...place
}: PaytronixStore): LoyaltyLocation {
  const { address1, address2, city, stateProvince, postalCode, country } = address;
  return {
    locationID: String(code),
    name,
    address: {
      address1,
      address2,
      city,
      state: stateProvince,
      zipCode: postalCode,
      country,
      latitude: place.latitude,
      longitude: place.longitude,
    },
  };
}

function isConnected({ fields }: PaytronixAccount, identifier: string): boolean {
  const accounts = fields?.externalAccounts ?? [];
  // Without an identifier in the environment nobody counts as connected.
  return !!identifier && accounts.some(({ integration }) => integration?.identifier === identifier);
}
