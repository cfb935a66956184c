import type { Order } from './order';
import { Refusal } from './refusal';

export interface Account {
  email: string;
  firstName: string;
  lastName: string;
  phone: string;
  /** Null if another vendor signs the member in. */
  password: string | null;
  /** The messages that the member wants to get, as the vendor names them. */
  wishes: Record<string, string>;
  cards: Card[];
  /** The newest order comes first. */
  orders: Order[];
}

/** A payment method that the member has saved. */
export interface Card {
  id: number;
  type: 'creditcard' | 'giftcard';
  brand: string;
  /** The full number of a gift card. Of credit cards only the last four digits are kept. */
  number: string;
  /** "yyyy-MM"; gift cards don't expire. */
  expiration: string | null;
  isDefault: boolean;
}

export function newAccount(
  details: Pick<Account, 'email' | 'firstName' | 'lastName' | 'phone' | 'password'>,
): Account {
  return {
    ...details,
    wishes: {},
    cards: [],
    orders: [],
  };
}

export function findCard(account: Account | null, cardID: number | string | null | undefined): Card {
  const card = account?.cards.find(({ id }) => id === Number(cardID));
  if (!card) {
    throw new Refusal('This card is not saved on your account any more.');
  }
  return card;
}
