/*
 * Turns an account and its saved cards into the records that the app reads from Olo. Each function
 * builds a new object and leaves the account as it is.
 */
import type {
  OloBillingAccount,
  OloContactOptions,
  OloCreatedUser,
} from '@app/integrations/olo/olo-user-records';
import type { Account, Card } from '../../shop/account';

export function toOloUser(account: Account, authtoken: string): OloCreatedUser {
  return {
    authtoken,
    firstname: account.firstName,
    lastname: account.lastName,
    emailaddress: account.email,
    contactnumber: account.phone,
  };
}

/**
 * The member's own wishes come last and so replace the defaults. Without any, only receipts by
 * email are on. The values are the texts "true" and "false", not booleans.
 */
export function toOloContactOptions({ wishes }: Account): OloContactOptions {
  return {
    optin: 'false',
    marketingsms: 'false',
    upsell: 'false',
    emailreceipts: 'true',
    followups: 'false',
    ...wishes,
  };
}

/**
 * Only the last four digits leave the server: a Visa card ending in 4242 is described as "Visa
 * x-4242".
 */
export function toOloBillingAccount({ id, type, brand, number, ...card }: Card): OloBillingAccount {
  const suffix = number.slice(-4);
  return {
    accountid: id,
    accounttype: type === 'giftcard' ? 'storedvalue' : 'creditcard',
    description: `${brand} x-${suffix}`,
    cardtype: brand,
    cardsuffix: suffix,
    expiration: card.expiration,
    isdefault: card.isDefault,
    removable: true,
  };
}
