/*
 * Builds the body with which several accounts pay for one order. toSplitPayment writes the fields
 * they share, and toPart turns each account into one entry, for which getMethod picks the billing
 * method and getSchemeID the scheme that goes with it.
 */
import { BillingAccount, CardDetails } from '@app/records/card-details';
import { PaymentMethodType } from '@app/records/payment-method-type';
import { VendorID } from '@app/records/vendor-id';
import { PaymentSetting, findGiftScheme, findWalletScheme, toFullYear, toPerson } from './olo-payment-bodies';

/** Tells whether several accounts share the payment. */
export function isSplitPayment(card: CardDetails): boolean {
  // Cash is never split, even if the flag is set.
  return card.isMultiPayment && card.paymentType !== PaymentMethodType.cash;
}

/** Without a token the payment is a guest's. */
export function toSplitPayment(card: CardDetails, setting: PaymentSetting, authtoken: string | null): object {
  // For members guestoptin is left out altogether, not sent as null.
  return {
    authtoken,
    usertype: authtoken ? 'user' : 'guest',
    ...toPerson(card),
    reference: null,
    orderref: null,
    customdata: setting.customData,
    ...(!authtoken && { guestoptin: card.guestOptIn }),
    billingaccounts: card.multiPaymentBillingAccounts?.map((account) =>
      toPart(account, setting, !!authtoken),
    ),
  };
}

/**
 * Empty card and address fields become null. A saveonfile of true or "true" goes out as text for
 * members but as a boolean for guests.
 */
function toPart(account: BillingAccount, setting: PaymentSetting, isMember: boolean): object {
  const billingmethod = getMethod(account);
  return {
    billingmethod,
    amount: toDollars(account.amount),
    tipportion: toDollars(account.tipportion),
    cardnumber: account.cardnumber || null,
    expirymonth: account.expirymonth || null,
    expiryyear: account.expiryyear ? toFullYear(account.expiryyear) : null,
    cvv: account.cvv || null,
    streetaddress: account.streetaddress || null,
    streetaddress2: account.streetaddress2 || null,
    city: account.city || null,
    state: account.state || null,
    zip: account.zip || null,
    country: account.country || null,
    saveonfile: String(account.saveonfile) === 'true' ? (isMember ? 'true' : true) : null,
    billingaccountid: account.savedcardid || null,
    billingschemeid: getSchemeID(billingmethod, account, setting),
    billingfields: account.billingfields || null,
    token: account.token || null,
    cardtype: account.cardtype || null,
    cardlastfour: account.cardlastfour || null,
  };
}

/**
 * The order of the tests decides: billing fields win over a saved card, and a saved card over a
 * token. An account with none of them is a card typed in by hand.
 */
function getMethod({ billingfields, savedcardid, token, isDigitalWallet }: BillingAccount): string {
  if (billingfields) return 'storedvalue';
  if (savedcardid) return 'billingaccount';
  if (!token) return 'creditcard';
  return isDigitalWallet ? 'digitalwallet' : 'creditcardtoken';
}

/**
 * Stored value and wallets take their scheme from the settings, whatever the account says.
 */
function getSchemeID(method: string, account: BillingAccount, setting: PaymentSetting): VendorID | null {
  if (method === 'storedvalue') return findGiftScheme(setting.schemes)?.id ?? null;
  if (method === 'digitalwallet') return findWalletScheme(setting, account.digitalWalletType)?.id ?? null;
  return account.billingschemeid || null;
}

/**
 * Rounds to whole cents before dividing, so 1234.4 becomes 12.34.
 */
const toDollars = (cents: number) => Math.round(cents) / 100;
