import { brandOf, isCardNumber, toDigits } from '../../shop/card-number';
import { slowCard } from '../../shop/triggers';

export interface TypedCard {
  number: string;
  month: string;
  /** Two or four digits. */
  year: string;
  cvv: string;
}

/** The data of a card that its token still holds. */
export interface CardToken {
  id: string;
  brand: string;
  lastFour: string;
}

/** Takes a moment, as the real scripts do. If the card isn't valid, it throws a message for the guest. */
export async function toToken({ number, month, year, cvv }: TypedCard): Promise<CardToken> {
  const digits = toDigits(number);
  const lastFour = digits.slice(-4);
  await pause(lastFour === slowCard ? 10_000 : 600);

  if (!isCardNumber(digits)) throw new Error('Your card number is not complete, or not right.');
  const expiry = new Date(2000 + (Number(year) % 100), Number(month));
  if (!(Number(month) >= 1 && Number(month) <= 12 && year))
    throw new Error("Your card's date is not complete.");
  if (expiry.getTime() < Date.now()) throw new Error('Your card has expired.');
  if (!/^\d{3,4}$/.test(cvv)) throw new Error("Your card's security code is not complete.");
  return { id: newTokenID(lastFour), brand: brandOf(digits), lastFour };
}

/** The token contains the card's last digits, so that the restaurant can refuse certain cards. */
export function newTokenID(lastFour: string): string {
  return `sample-${lastFour}-${Math.random().toString(36).slice(2)}`;
}

export const pause = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));
