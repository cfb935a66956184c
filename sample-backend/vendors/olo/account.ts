import type { OloContactOptions } from '@app/integrations/olo/olo-user-records';
import type { Order } from './order';

export interface Account {
  email: string;
  firstName: string;
  lastName: string;
  phone: string;
  /** Null for members who sign in with another vendor. */
  password: string | null;
  options: OloContactOptions;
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
  /** "yyyy-MM" */
  expiration: string;
  isDefault: boolean;
}

export function newAccount(
  details: Pick<Account, 'email' | 'firstName' | 'lastName' | 'phone' | 'password'>,
): Account {
  return {
    ...details,
    options: {
      optin: 'false',
      marketingsms: 'false',
      upsell: 'false',
      emailreceipts: 'true',
      followups: 'false',
    },
    cards: [],
    orders: [],
  };
}
