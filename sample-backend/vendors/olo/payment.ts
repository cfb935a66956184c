/*
 * Checks the payments for a basket and takes the money from gift cards. Each payment is either a
 * gift card, whose balance has to suffice, or something else, whose details are checked; both then
 * have to fit a billing scheme of the basket. Problems are thrown as a `Refusal`, so returning
 * normally means that everything was accepted. For other cards nothing is booked here.
 */
import { type Account, type Card, findCard } from '../../shop/account';
import type { Basket } from '../../shop/basket';
import { isCardNumber, toDigits } from '../../shop/card-number';
import type { GiftCards } from '../../shop/gift-cards';
import { Refusal } from '../../shop/refusal';
import { refusedCards } from '../../shop/triggers';
import { billingSchemes } from './billing-schemes';

/** One payment as the app sends it. */
export interface Payment {
  billingmethod: string;
  /** In dollars. Only there if several payments share the total. */
  amount?: number;
  /**
   * Names a saved card. It only counts if the billing method is "billingaccount".
   */
  billingaccountid?: number | null;
  /**
   * Carries the number and pin of a gift card that the guest typed in.
   */
  billingfields?: { name: string; value: string }[] | null;
  billingschemeid?: number | null;
  cardnumber?: string | null;
  cardtype?: string | null;
  cardlastfour?: string | null;
  token?: string | null;
  cvv?: string | null;
  expirymonth?: number | null;
  expiryyear?: number | null;
  prepaidtransactionid?: string;
  saveonfile?: string | boolean | null;
}

/**
 * A payment with its share of the total already worked out in cents.
 */
export interface Charge {
  payment: Payment;
  cents: number;
}

/** The type of billing scheme to which each kind of payment belongs. */
const schemeTypes: Record<string, string> = {
  cash: 'payinstore',
  creditcard: 'creditcard',
  creditcardtoken: 'creditcard',
  digitalwallet: 'external',
  storedvalue: 'giftcard',
  prepaid: 'prepaid',
};

/** Charges all payments. If one is refused, none is charged. */
export function pay(charges: Charge[], basket: Basket, account: Account | null, giftCards: GiftCards): void {
  // The cents to take from each gift card, by card number. Nothing is spent until the loop has
  // passed all charges.
  const spent = new Map<string, number>();

  for (const { payment, cents } of charges) {
    const giftCard = giftCardOf(payment, account);
    if (giftCard) {
      // Adds up all charges on the same card, as each alone could pass. With 1000 cents on the
      // card, two charges of 600 give totals of 600 and then 1200, and the second is refused.
      const total = (spent.get(giftCard.number) ?? 0) + cents;
      if (total > giftCards.balanceCents(giftCard.number, giftCard.pin)) {
        throw new Refusal('There is not enough money on this gift card.');
      }
      spent.set(giftCard.number, total);
    } else {
      checkCard(payment, account);
    }
    checkScheme(payment, basket, cents);
  }

  spent.forEach((cents, number) => giftCards.spend(number, cents));
}

/**
 * Gives null for everything that isn't a gift card, which sends `pay` to `checkCard` instead. A
 * saved gift card comes without a pin, because none is kept with it.
 */
function giftCardOf(payment: Payment, account: Account | null): { number: string; pin: string } | null {
  if (payment.billingmethod === 'storedvalue') {
    const field = (name: string) => payment.billingfields?.find((each) => each.name === name)?.value ?? '';
    return { number: toDigits(field('number')), pin: field('pin') };
  }
  const saved = savedCard(payment, account);
  return saved?.type === 'giftcard' ? { number: saved.number, pin: '' } : null;
}

function savedCard({ billingmethod, billingaccountid }: Payment, account: Account | null): Card | null {
  return billingmethod === 'billingaccount' ? findCard(account, billingaccountid) : null;
}

function checkCard(payment: Payment, account: Account | null): void {
  const { billingmethod, cardnumber, cardlastfour, cvv, token, expirymonth, expiryyear } = payment;
  const saved = savedCard(payment, account);

  if (billingmethod === 'creditcard') {
    if (!isCardNumber(cardnumber ?? '')) {
      throw new Refusal('Please check the card number.');
    }
    if (!/^\d{3,4}$/.test(cvv ?? '')) {
      throw new Refusal('Please check the security code.');
    }
  }
  if (billingmethod === 'creditcardtoken' || billingmethod === 'digitalwallet') {
    if (!token) {
      throw new Refusal('The payment carries no card.');
    }
  }
  // `Date.UTC` counts months from 0, while `expirymonth` counts from 1. Month 5 therefore gives 1
  // June, the moment after the card's last valid month. Without a month, the check is skipped.
  if (expirymonth && Date.UTC(Number(expiryyear), Number(expirymonth)) < Date.now()) {
    throw new Refusal('This card has expired.');
  }
  if (billingmethod === 'prepaid' && !payment.prepaidtransactionid) {
    throw new Refusal('The payment has no transaction number.');
  }

  // A saved card comes first, then the digits that came with a token, then the end of a typed
  // number. The result picks a refusal text from `refusedCards`.
  const lastFour = saved?.number ?? cardlastfour ?? cardnumber?.slice(-4);
  if (lastFour && refusedCards[lastFour]) {
    throw new Refusal(refusedCards[lastFour]);
  }
}

/** An order that costs nothing always counts as "paid in store". */
function checkScheme({ billingmethod, billingschemeid }: Payment, basket: Basket, cents: number): void {
  // Undefined for methods that aren't in the table, such as "billingaccount", which is why the
  // last check leaves that one out.
  const type = schemeTypes[billingmethod];
  const mode = type === 'prepaid' ? 'kiosk' : undefined;
  const offered = billingSchemes(basket, mode).filter((scheme) => scheme.type === type);
  // If the payment names no scheme, any scheme of the right type will do. If there is none of that
  // type, this is false.
  const isOffered = offered.some(({ id }) => !billingschemeid || id === Number(billingschemeid));
  // With several schemes of the type, the first decides whether tokens are accepted.
  const isTokenRefused = billingmethod === 'creditcardtoken' && !offered[0]?.supportstokens;

  if (billingmethod !== 'billingaccount' && cents > 0 && (!isOffered || isTokenRefused)) {
    throw new Refusal("This restaurant doesn't take this kind of payment.");
  }
}
