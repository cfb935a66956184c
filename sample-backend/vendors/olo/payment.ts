import type { Account } from './account';
import type { Basket } from './basket';
import { billingSchemes } from './billing-schemes';
import type { GiftCards } from './gift-cards';
import { OloError } from './olo-error';
import { refusedCards } from './triggers';

/** One payment as the app sends it. */
export interface Payment {
  billingmethod: string;
  /** In dollars; only where several payments share the total. */
  amount?: number;
  billingaccountid?: number | null;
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

export interface Charge {
  payment: Payment;
  cents: number;
}

/** Which kind of billing scheme a payment falls under. */
const schemeTypes: Record<string, string> = {
  cash: 'payinstore',
  creditcard: 'creditcard',
  creditcardtoken: 'creditcard',
  digitalwallet: 'external',
  storedvalue: 'giftcard',
  prepaid: 'prepaid',
};

/** Takes all of the money, or refuses and takes nothing. */
export function pay(charges: Charge[], basket: Basket, account: Account | null, giftCards: GiftCards): void {
  const spent = new Map<string, number>();

  for (const { payment, cents } of charges) {
    const giftCard = giftCardOf(payment, account);
    if (giftCard) {
      const total = (spent.get(giftCard.number) ?? 0) + cents;
      if (total > giftCards.balanceCents(giftCard.number, giftCard.pin)) {
        throw new OloError('There is not enough money on this gift card.');
      }
      spent.set(giftCard.number, total);
    } else {
      checkCard(payment, account);
    }
    checkScheme(payment, basket, cents);
  }

  spent.forEach((cents, number) => giftCards.spend(number, cents));
}

function giftCardOf(payment: Payment, account: Account | null): { number: string; pin: string } | null {
  if (payment.billingmethod === 'storedvalue') {
    const field = (name: string) => payment.billingfields?.find((each) => each.name === name)?.value ?? '';
    return { number: field('number').replaceAll(/\D/g, ''), pin: field('pin') };
  }
  const saved = savedCard(payment, account);
  return saved?.type === 'giftcard' ? { number: saved.number, pin: '' } : null;
}

function savedCard({ billingmethod, billingaccountid }: Payment, account: Account | null) {
  if (billingmethod !== 'billingaccount') {
    return null;
  }
  const card = account?.cards.find(({ id }) => id === Number(billingaccountid));
  if (!card) {
    throw new OloError('This card is not saved on your account any more.');
  }
  return card;
}

function checkCard(payment: Payment, account: Account | null): void {
  const { billingmethod, cardnumber, cardlastfour, cvv, token, expirymonth, expiryyear } = payment;
  const saved = savedCard(payment, account);

  if (billingmethod === 'creditcard') {
    if (!isCardNumber(cardnumber ?? '')) {
      throw new OloError('Please check the card number.');
    }
    if (!/^\d{3,4}$/.test(cvv ?? '')) {
      throw new OloError('Please check the security code.');
    }
  }
  if (billingmethod === 'creditcardtoken' || billingmethod === 'digitalwallet') {
    if (!token) {
      throw new OloError('The payment carries no card.');
    }
  }
  if (expirymonth && Date.UTC(Number(expiryyear), Number(expirymonth)) < Date.now()) {
    throw new OloError('This card has expired.');
  }
  if (billingmethod === 'prepaid' && !payment.prepaidtransactionid) {
    throw new OloError('The payment has no transaction number.');
  }

  const lastFour = saved?.number ?? cardlastfour ?? cardnumber?.slice(-4);
  if (lastFour && refusedCards[lastFour]) {
    throw new OloError(refusedCards[lastFour]);
  }
}

/** An order that costs nothing is always "paid in store". */
function checkScheme({ billingmethod, billingschemeid }: Payment, basket: Basket, cents: number): void {
  const type = schemeTypes[billingmethod];
  const mode = type === 'prepaid' ? 'kiosk' : undefined;
  const offered = billingSchemes(basket, mode).filter((scheme) => scheme.type === type);
  const isOffered = offered.some(({ id }) => !billingschemeid || id === Number(billingschemeid));
  const isTokenRefused = billingmethod === 'creditcardtoken' && !offered[0]?.supportstokens;

  if (billingmethod !== 'billingaccount' && cents > 0 && (!isOffered || isTokenRefused)) {
    throw new OloError("This restaurant doesn't take this kind of payment.");
  }
}

/** The check digit that every card number ends with. */
function isCardNumber(text: string): boolean {
  const digits = [...text.replaceAll(/\D/g, '')].reverse().map(Number);
  const sum = digits.reduce((total, digit, index) => {
    const doubled = digit * 2;
    return total + (index % 2 ? (doubled > 9 ? doubled - 9 : doubled) : digit);
  }, 0);
  return digits.length >= 13 && sum % 10 === 0;
}
