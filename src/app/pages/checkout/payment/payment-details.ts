/*
 * Turns what the guest has chosen into the one record that the vendor gets. The cases are tried in
 * a fixed order: a sale that the card reader has taken, then cash or nothing to pay, then a split,
 * then a single method. Gift cards and the loyalty balance are first cut into parts, and what
 * these leave goes to the card. Each result starts from a set of empty fields and overwrites those
 * it needs, so the fields of other methods stay null or false. Amounts are in cents, and no state
 * is kept between calls.
 */
import { withoutMask } from '@app/core/forms/mask';
import { getStateCodeFromZip } from '@app/core/utility/state-code';
import { BasketPayment } from '@app/records/basket-payment';
import { BillingAccount, BillingAddress, CardDetails } from '@app/records/card-details';
import { Order } from '@app/records/order';
import { PaymentMethodType } from '@app/records/payment-method-type';
import { PinPadSaleResult } from '@app/records/pin-pad-sale-result';
import { VendorID } from '@app/records/vendor-id';
import { AppliedGiftCard } from '@app/records/applied-gift-card';
import { AppliedLoyaltyBalance } from '../gift-cards/applied-gift-card';
import { CoveredPart, coveredParts, restOf } from './covered-parts';

/** A new card as the guest has typed it. */
export interface TypedCard {
  ccNumber: string;
  ccCVV: string;
  /** MM/YY */
  ccExpiration: string;
  ccZip: string;
  ccBillingCountry: string;
  ccStreetAddress: string;
  ccStreetAddress2: string;
  ccCity: string;
  /**
   * Only the accounts of a split carry this wish. A digital wallet's card isn't kept, whatever it
   * says.
   */
  ccSave: boolean;
}

/** Everything that the data of a payment are made from. */
export interface ChosenPayment {
  order: Order;
  contact: Pick<CardDetails, 'firstName' | 'lastName' | 'emailAddress' | 'phoneNumber' | 'guestOptIn'>;
  /**
   * In a split this decides only how the rest is charged.
   */
  paymentType: PaymentMethodType;
  savedCardID: VendorID | null;
  /** Null if saved cards don't need it. */
  savedCardCVV: string | null;
  typedCard: TypedCard;
  /** The token that Olo Pay or a wallet has made of a card. */
  paymentMethod: BasketPayment | null;
  giftCards: AppliedGiftCard[];
  loyaltyBalance: AppliedLoyaltyBalance;
  /** The payment that a kiosk's card reader has taken. */
  sale: PinPadSaleResult | null;
  /** If payments can't be split, this card is charged without being applied first. */
  singleGiftCard: { number: string; pin: string; savedCardID: VendorID | null };
}

/** The payment's data for the vendor. */
export function toCardDetails(payment: ChosenPayment): CardDetails {
  const { order, contact, paymentType, giftCards, loyaltyBalance } = payment;
  const details = { ...noDetails, ...contact };
  // The money is already taken, so this must come before the other cases. Otherwise an applied
  // gift card or the chosen method would be charged as well.
  if (payment.sale) {
    const { id, description } = payment.sale;
    return {
      ...details,
      paymentType: PaymentMethodType.prepaid,
      prepaidID: id,
      prepaidDescription: description,
    };
  }
  // An order that costs nothing goes out as cash whatever was chosen, which also keeps a total of
  // 0 out of the division for the tips. With cash, applied gift cards aren't charged.
  if (!order.totalCents || paymentType === PaymentMethodType.cash) {
    return { ...details, paymentType: PaymentMethodType.cash };
  }
  // For 5000 cents, a loyalty balance of 1000 and a gift card of 2000 give two parts, and a rest
  // of 2000.
  const parts = coveredParts(order.totalCents, giftCards, loyaltyBalance);
  // A split needs two accounts: two parts, or one part and a rest. A single gift card of 2000 for
  // an order of 5000 is a split, one of 5000 isn't.
  if (parts.length > 1 || (parts.length && restOf(order.totalCents, parts))) {
    return {
      ...details,
      cvv: payment.savedCardCVV,
      savedCardID: payment.savedCardID,
      isSavedCard: true,
      paymentType: PaymentMethodType.creditCard,
      isMultiPayment: true,
      multiPaymentBillingAccounts: toBillingAccounts(payment, parts),
    };
  }
  // A part that covers the whole total wins over the chosen method, so a selected credit card
  // isn't charged.
  return { ...details, ...(parts.length ? toGiftCard(parts[0], loyaltyBalance) : toSingleMethod(payment)) };
}

/**
 * The type leaves out the contact fields and paymentType, which have no neutral value: the contact
 * is spread over these, and each case adds its own payment type.
 */
const noDetails: Omit<CardDetails, keyof ChosenPayment['contact'] | 'paymentType'> = {
  billingAddress: null,
  token: null,
  cardType: null,
  cardLastFour: null,
  cardNumber: null,
  cvv: null,
  savedCardID: null,
  giftCardNumber: null,
  pin: null,
  company: null,
  expirationMonth: null,
  expirationYear: null,
  isGiftCard: false,
  isSavedCard: false,
  isMultiPayment: false,
  multiPaymentBillingAccounts: null,
};

function toSingleMethod(payment: ChosenPayment): Partial<CardDetails> & Pick<CardDetails, 'paymentType'> {
  const { paymentType, savedCardID, savedCardCVV, typedCard, paymentMethod, singleGiftCard } = payment;
  switch (paymentType) {
    case PaymentMethodType.savedCard:
      return { paymentType, savedCardID, cvv: savedCardCVV, isSavedCard: true };
    // Reached only if no applied card covers anything, as where payments can't be split. A saved
    // card goes by its ID, and its number and PIN stay null.
    case PaymentMethodType.giftCard:
      return singleGiftCard.savedCardID
        ? { paymentType, savedCardID: singleGiftCard.savedCardID, isGiftCard: true, isSavedCard: true }
        : { paymentType, giftCardNumber: singleGiftCard.number, pin: singleGiftCard.pin, isGiftCard: true };
    // This type requires a paymentMethod; with null, reading the token's fields throws. The zip
    // code is the token's, while street, city and country still come from the form.
    case PaymentMethodType.creditCardToken:
      return {
        paymentType,
        ...toTokenFields(paymentMethod!),
        billingAddress: toBillingAddress(typedCard, paymentMethod!.zipCode),
      };
    // Takes every type without a case of its own, so a new type that doesn't use the typed card
    // needs a case above. Month and year stay text here: 07/29 gives '07' and '29'.
    default: {
      const [expirationMonth, expirationYear] = typedCard.ccExpiration.split('/');
      return {
        paymentType,
        cardNumber: typedCard.ccNumber,
        cvv: typedCard.ccCVV,
        expirationMonth,
        expirationYear,
        billingAddress: toBillingAddress(typedCard, zipOf(typedCard)),
      };
    }
  }
}

/**
 * A part without a giftCard stands for the loyalty account, which is charged like a gift card with
 * its own number and PIN.
 */
function toGiftCard(
  { giftCard }: CoveredPart,
  loyalty: AppliedLoyaltyBalance,
): Partial<CardDetails> & Pick<CardDetails, 'paymentType'> {
  const details = { paymentType: PaymentMethodType.giftCard, isGiftCard: true };
  if (!giftCard) return { ...details, giftCardNumber: loyalty.cardNumber, pin: loyalty.cardPin };
  const { savedCardID, cardNumber, pinNumber } = giftCard;
  return savedCardID
    ? { ...details, savedCardID, isSavedCard: true }
    : { ...details, giftCardNumber: cardNumber, pin: pinNumber };
}

/**
 * Used for single payments and for splits. The zip code is left out because the two put it in
 * different places.
 */
function toTokenFields(card: BasketPayment) {
  return {
    token: card.token,
    cardType: card.cardType,
    cardLastFour: card.cardLastFour,
    expirationMonth: card.expirationMonth,
    expirationYear: card.expirationYear,
    isDigitalWallet: !!card.isDigitalWallet,
    digitalWalletType: card.digitalWalletType,
  };
}

/** Postal codes of Canada have capitals and a blank, which is left out. */
function zipOf({ ccZip }: TypedCard): string {
  // The state is looked up from this cleaned value too: 'k1a 0b1' becomes 'K1A0B1'.
  return withoutMask(ccZip).toUpperCase();
}

/**
 * The zip code is passed in, as it can come from the form or from a token. The guest isn't asked
 * for a state; it follows from the zip code.
 */
function toBillingAddress(card: TypedCard, zipCode: string): BillingAddress {
  return {
    address1: card.ccStreetAddress || 'N/A',
    address2: card.ccStreetAddress2,
    city: card.ccCity || 'N/A',
    state: getStateCodeFromZip(zipCode),
    country: card.ccBillingCountry,
    zipCode,
    latitude: null,
    longitude: null,
  };
}

/** The amounts add up exactly to the total, and the tips to the whole tip. */
function toBillingAccounts(payment: ChosenPayment, parts: CoveredPart[]): BillingAccount[] {
  const { totalCents, tipCents } = payment.order;
  const rest = restOf(totalCents, parts);
  // The rest must come last, and an account of 0 cents is left out. If the parts cover everything,
  // the last of them takes the remaining tip.
  const accounts = [
    ...parts.map((part) => ({ ...toHoldingAccount(part, payment.loyaltyBalance), amount: part.cents })),
    ...(rest ? [{ ...toCardAccount(payment), amount: rest }] : []),
  ];
  // Counts down while map visits the accounts in order. A tip of 101 on two halves of 5000 gives
  // 50.5 each: the first is rounded to 51, and the last gets the 50 that are left.
  let tipLeft = tipCents;
  return accounts.map((account, i) => {
    const isLast = i === accounts.length - 1;
    const share = Math.round((tipCents * account.amount) / totalCents);
    // Shares that are all rounded up could exceed the tip. For 200 on 333, 333, 333 and 1 of 1000
    // cents, each 333 would get 67, but the third finds only 66 left, and the last cent gets 0.
    const tipportion = isLast ? tipLeft : Math.min(share, tipLeft);
    tipLeft -= tipportion;
    // The order of the spreads matters: the account's own values replace the nulls, and the fields
    // it doesn't set go out as null.
    return { ...noAccount, ...account, tipportion };
  });
}

const noAccount: Omit<BillingAccount, 'amount' | 'tipportion'> = {
  billingmethod: null,
  cardnumber: null,
  expiryyear: null,
  expirymonth: null,
  cvv: null,
  streetaddress: null,
  streetaddress2: null,
  city: null,
  state: null,
  zip: null,
  country: null,
  saveonfile: null,
  savedcardid: null,
  billingaccountid: null,
  billingschemeid: null,
  billingfields: null,
};

function toHoldingAccount(
  { giftCard }: CoveredPart,
  loyalty: AppliedLoyaltyBalance,
): Partial<BillingAccount> {
  // The loyalty account has no giftCard and goes on below. A card that is already saved needs no
  // number or PIN, and isn't saved again.
  if (giftCard?.savedCardID) {
    const id = giftCard.savedCardID;
    return { saveonfile: false, savedcardid: id, billingaccountid: id };
  }
  const number = (giftCard ? giftCard.cardNumber : loyalty.cardNumber) ?? '';
  const pin = (giftCard ? giftCard.pinNumber : loyalty.cardPin) ?? '';
  return {
    saveonfile: giftCard ? giftCard.isKept : 'false',
    billingfields: [
      { name: 'number', value: number },
      { name: 'pin', value: pin },
    ],
  };
}

/**
 * Pays what the parts leave. Any type other than a saved card or a token is charged to the typed
 * card.
 */
function toCardAccount(payment: ChosenPayment): Partial<BillingAccount> {
  const { paymentType, savedCardID, savedCardCVV, typedCard, paymentMethod } = payment;
  if (paymentType === PaymentMethodType.savedCard) return { savedcardid: savedCardID, cvv: savedCardCVV };
  if (paymentType === PaymentMethodType.creditCardToken) {
    // Takes out the fields whose names differ in an account. The token and the two wallet fields
    // remain in card and keep their names.
    const { expirationMonth, expirationYear, cardType, cardLastFour, ...card } = toTokenFields(
      paymentMethod!,
    );
    return {
      ...card,
      cardtype: cardType,
      cardlastfour: cardLastFour,
      expirymonth: expirationMonth,
      expiryyear: expirationYear,
      zip: paymentMethod!.zipCode,
      saveonfile: !card.isDigitalWallet && typedCard.ccSave,
    };
  }
  // Accounts get month and year as numbers, unlike a single payment: 07/29 becomes 7 and 29.
  const [month, year] = typedCard.ccExpiration.split('/').map(Number);
  const zip = zipOf(typedCard);
  return {
    cardnumber: typedCard.ccNumber,
    expirymonth: month,
    expiryyear: year,
    cvv: typedCard.ccCVV,
    streetaddress: typedCard.ccStreetAddress,
    streetaddress2: typedCard.ccStreetAddress2,
    city: typedCard.ccCity,
    state: getStateCodeFromZip(zip),
    zip,
    saveonfile: typedCard.ccSave,
  };
}
