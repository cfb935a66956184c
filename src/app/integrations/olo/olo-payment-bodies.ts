/*
 * Turns the card details and the setting of a basket into the request bodies that pay for it, in
 * one form for members and another for guests. Both forms pick the payment method by testing the
 * card's type and flags in a fixed order, and they share the small builders for each method.
 * OloPaymentService collects the PaymentSetting and hands it to a callback that returns the body.
 * The functions here keep no state and send nothing themselves.
 */
import { BillingAddress, CardDetails } from '@app/records/card-details';
import { PaymentMethodType } from '@app/records/payment-method-type';
import { OloBillingScheme } from './olo-basket-records';

/** The data that a payment needs beside the guest's entries. */
export interface PaymentSetting {
  /** The ways to pay for the basket. */
  schemes: OloBillingScheme[];
  /** Notes for the restaurant. */
  customData: OloCustomData[];
  /**
   * Matters only for a wallet payment that doesn't name its wallet: findWalletScheme then looks
   * for Apple Pay if this is true, and for Google Pay otherwise.
   */
  isIOS: boolean;
  /** The order comes from a table in the restaurant. */
  isTableside: boolean;
}

export interface OloCustomData {
  key: string;
  value: string;
}

export function toMemberPayment(
  card: CardDetails,
  setting: PaymentSetting,
  authtoken: string,
  savePayment: boolean,
): object {
  // The body holds the very array from the setting. OloPaymentService has to start a new list
  // after building a body, because emptying this one would also take the notes out of the body.
  const member = { authtoken, usertype: 'user', customdata: setting.customData };
  if (card.paymentType === PaymentMethodType.cash) {
    return { billingmethod: 'cash', ...member, ...toPerson(card) };
  }

  // Spreading false adds nothing, so `receivinguser` is there only for tableside orders.
  return {
    ...member,
    ...toMemberMethod(card, setting, String(savePayment)),
    ...(setting.isTableside && { receivinguser: toPerson(card) }),
  };
}

/**
 * The first match wins. A gift card that was typed in becomes a stored value, while a saved one
 * goes on to the billing account. Cash doesn't get this far, because toMemberPayment has already
 * dealt with it.
 */
function toMemberMethod(card: CardDetails, setting: PaymentSetting, saveonfile: string): object {
  const contactnumber = card.phoneNumber;
  const giftScheme = findGiftScheme(setting.schemes);
  if (giftScheme && card.isGiftCard && !card.isSavedCard) {
    const number = { name: 'number', value: withoutDashes(card.giftCardNumber) };
    const billingfields = card.pin ? [number, { name: 'pin', value: card.pin }] : [number];
    return {
      ...toStoredValue(giftScheme, billingfields),
      contactnumber: withoutDashes(contactnumber),
      saveonfile,
    };
  }
  if (card.isSavedCard) {
    // The account is on file already, so this is 'false' whatever `saveonfile` says.
    return { ...toSavedAccount(card), contactnumber: withoutDashes(contactnumber), saveonfile: 'false' };
  }
  if (card.paymentType === PaymentMethodType.prepaid) {
    return toPrepaid(card);
  }
  const method =
    card.paymentType === PaymentMethodType.creditCardToken ? toToken(card, setting) : toTypedCard(card);
  return { ...method, contactnumber, saveonfile };
}

export function toGuestPayment(card: CardDetails, setting: PaymentSetting): object {
  return {
    usertype: 'guest',
    ...toGuestMethod(card, setting),
    ...toPerson(card),
    customdata: setting.customData,
    guestoptin: card.guestOptIn,
  };
}

/**
 * No contact details are needed in these results, since toGuestPayment adds the person to each of
 * them, cash included.
 */
function toGuestMethod(card: CardDetails, setting: PaymentSetting): object {
  const giftScheme = findGiftScheme(setting.schemes);
  if (card.paymentType === PaymentMethodType.cash) {
    return { billingmethod: 'cash' };
  }
  if (giftScheme && card.isGiftCard) {
    return toStoredValue(giftScheme, [
      { name: 'number', value: card.giftCardNumber },
      { name: 'pin', value: card.pin },
    ]);
  }
  if (card.isSavedCard) {
    return toSavedAccount(card);
  }
  if (card.paymentType === PaymentMethodType.prepaid) {
    return toPrepaid(card);
  }
  return card.paymentType === PaymentMethodType.creditCardToken ? toToken(card, setting) : toTypedCard(card);
}

export function findGiftScheme(schemes: OloBillingScheme[]): OloBillingScheme | undefined {
  return schemes.find(({ type }) => type === 'giftcard');
}

/** If the payment doesn't name the wallet, the device decides. */
export function findWalletScheme(
  { schemes, isIOS }: PaymentSetting,
  wallet?: string,
): OloBillingScheme | undefined {
  const isApple = wallet ? wallet.toLowerCase().includes('apple') : isIOS;
  // 'applePay' contains 'apple' once it's in lower case, so it leads to 'Apple Pay'. Any other
  // wallet name leads to 'Google Pay'. The scheme's name must match exactly, or the result is
  // undefined.
  return schemes.find(({ name }) => name === (isApple ? 'Apple Pay' : 'Google Pay'));
}

function toStoredValue({ id }: OloBillingScheme, billingfields: object[]) {
  return { billingmethod: 'storedvalue', billingschemeid: id, billingfields };
}

function toSavedAccount({ savedCardID }: CardDetails) {
  return { billingmethod: 'billingaccount', billingaccountid: savedCardID };
}

function toPrepaid({ prepaidID, prepaidDescription }: CardDetails) {
  return {
    billingmethod: 'prepaid',
    prepaidtransactionid: prepaidID,
    prepaiddescription: prepaidDescription,
  };
}

function toToken(card: CardDetails, setting: PaymentSetting) {
  // False for a plain card token, and undefined if no scheme fits the wallet. Either way the body
  // gets no `billingschemeid`.
  const wallet = card.isDigitalWallet && findWalletScheme(setting, card.digitalWalletType);
  return {
    billingmethod: card.isDigitalWallet ? 'digitalwallet' : 'creditcardtoken',
    ...(wallet && { billingschemeid: wallet.id }),
    token: card.token,
    cardtype: card.cardType,
    cardlastfour: card.cardLastFour,
    ...toExpiry(card),
    ...toAddress(card.billingAddress),
  };
}

function toTypedCard(card: CardDetails) {
  return {
    billingmethod: 'creditcard',
    cardnumber: card.cardNumber,
    cvv: card.cvv,
    ...toExpiry(card),
    ...toAddress(card.billingAddress),
  };
}

export function toPerson(card: CardDetails) {
  return {
    firstname: card.firstName,
    lastname: card.lastName,
    emailaddress: card.emailAddress,
    contactnumber: card.phoneNumber,
  };
}

function toAddress(address: BillingAddress | null) {
  // Without an address, each field is undefined except the country. The `||` puts 'US' in place of
  // an empty country too.
  return {
    streetaddress: address?.address1,
    streetaddress2: address?.address2,
    city: address?.city,
    state: address?.state,
    zip: address?.zipCode,
    country: address?.country || 'US',
  };
}

function toExpiry({ expirationMonth, expirationYear }: CardDetails) {
  // Month '08' becomes 8, and year '40' becomes 2040.
  return { expirymonth: Number(expirationMonth), expiryyear: toFullYear(expirationYear) };
}

/** Both 27 and 2027 become 2027. */
export function toFullYear(year: string | number | null): number {
  // Null turns into the text 'null', which also has four characters, so the result is NaN.
  const text = String(year);
  return Number(text.length === 4 ? text : `20${text}`);
}

/**
 * '614-555-0106' becomes '6145550106'. Null gives undefined.
 */
const withoutDashes = (text: string | null) => text?.replaceAll('-', '');
