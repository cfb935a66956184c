import { LoyaltyProviderType } from '@app/records/loyalty-provider-type';
import { ProviderError } from '@app/records/provider-error';
import { User } from '@app/records/user';
import { OloCreatedUser, OloUser } from './olo-user-records';

export function userDetailsToUser(details: OloUser): User {
  return { ...toPlainUser(details), userAsBarcode: null, userAsQrCode: null };
}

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

/** Olo's name of the vendor that signed the member in. */
export function ssoLoginProviderName(provider: LoyaltyProviderType): string {
  switch (provider) {
    case LoyaltyProviderType.paytronix:
      return 'paytronix';
    case LoyaltyProviderType.punchh:
      return 'punchh';
    case LoyaltyProviderType.personica:
      return 'fishbowl-quillmere';
    default:
      throw new ProviderError('Unknown SSO Provider');
  }
}
