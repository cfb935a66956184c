/*
 * Turns Olo's accounts into the app's users and gives loyalty vendors the names that Olo knows.
 * The user's id is the auth token, so it changes with the token and is no lasting key.
 */
import { LoyaltyProviderType } from '@app/records/loyalty-provider-type';
import { ProviderError } from '@app/records/provider-error';
import { User } from '@app/records/user';
import { OloCreatedUser, OloUser } from './olo-user-records';

export function userDetailsToUser(details: OloUser): User {
  return { ...toPlainUser(details), userAsBarcode: null, userAsQrCode: null };
}

/**
 * Only a newly created account brings its phone number; OloUser has no such field.
 */
export function createUserResponseToUser(created: OloCreatedUser): User {
  return { ...toPlainUser(created), phoneNumber: created.contactnumber };
}

function toPlainUser({ authtoken, firstname, lastname, emailaddress }: OloUser): User {
  return {
    userID: authtoken,
    firstName: firstname,
    lastName: lastname,
    email: emailaddress,
    isGuest: false,
  };
}

/** Olo's names of the vendors that sign members in; null if it doesn't know the vendor. */
const vendorNames: Record<LoyaltyProviderType, string | null> = {
  [LoyaltyProviderType.punchh]: 'punchh',
  [LoyaltyProviderType.paytronix]: 'paytronix',
  [LoyaltyProviderType.personica]: 'fishbowl-quillmere',
  [LoyaltyProviderType.spendgo]: null,
};

/**
 * Throws for a vendor whose name is null, such as spendgo, so callers get a usable name or an
 * error.
 */
export function ssoLoginProviderName(provider: LoyaltyProviderType): string {
  const name = vendorNames[provider];
  if (!name) throw new ProviderError('Unknown SSO Provider');
  return name;
}
