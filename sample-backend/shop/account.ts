import type { Order } from './order';
import { Refusal } from './refusal';

export interface Account {
  email: string;
  firstName: string;
  lastName: string;
  phone: string;
  /** Null for members who sign in with another vendor. */
  password: string | null;
  /** What the member wants to hear of, in the words of the vendor that asks. */
  wishes: Record<string, string>;
  cards: Card[];
  /** Newest first. */
  orders: Order[];
}

/** A payment method that the member saved. */
export interface Card {
  id: number;
  type: 'creditcard' | 'giftcard';
  brand: string;
  /** Of a gift card; credit cards keep their last four digits only. */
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
