import type { Context } from 'hono';
import type { Account } from '../../shop/account';
import type { Basket } from '../../shop/basket';
import { Refusal } from '../../shop/refusal';
import type { Shop } from '../../shop/shop';

/** Everybody who orders, guests too. */
export interface Customer {
  id: string;
  /** Null for guests. */
  account: Account | null;
  birthdate: string | null;
}

const cookiesHeader = 'X-Novadine-Cookies';

/** The customers, and the sessions by which the vendor recognizes them. */
export class Customers {
  private readonly all: Customer[] = [];
  private readonly sessions = new Map<string, Customer>();
  private readonly owners = new Map<string, Customer>();
  /** E-mail addresses of guests at the checkout, by which they are known until their order is placed. */
  readonly guestEmails = new Map<string, string | undefined>();
  /** Placed orders that aren't in their customer's list yet. */
  readonly unsaved = new Set<string>();

  constructor(private readonly shop: Shop) {}

  current(c: Context): Customer | undefined {
    const session = sessionOf(c) ?? '';
    const customer = this.sessions.get(session);
    return customer?.account && !this.shop.isSignedIn(session) ? undefined : customer;
  }

  /** The customer whose id is in the address. Only they themselves may ask. */
  asked(c: Context): Customer & { account: Account } {
    const customer = this.current(c);
    if (!customer?.account || customer.id !== c.req.param('id')) {
      throw new Refusal('Invalid authentication token.', 'signed out');
    }
    return { ...customer, account: customer.account };
  }

  of(account: Account): Customer {
    return this.all.find((customer) => customer.account === account) ?? this.add(account);
  }

  add(account: Account | null): Customer {
    const customer = { id: String(this.shop.newID()), account, birthdate: null };
    this.all.push(customer);
    return customer;
  }

  /** Begins a session, whose cookie the platform passes on in a header. */
  signIn(c: Context, customer: Customer): void {
    const session = customer.account ? this.shop.signIn(customer.account) : crypto.randomUUID();
    this.sessions.set(session, customer);
    c.header(cookiesHeader, btoa(JSON.stringify({ session })));
  }

  signOut(c: Context): void {
    this.sessions.delete(sessionOf(c) ?? '');
  }

  releaseGuests(session: string | undefined): void {
    this.guestEmails.forEach((owner, email) => owner === session && this.guestEmails.delete(email));
  }

  find(id: unknown): Customer {
    const customer = this.all.find((each) => each.id === String(id));
    if (!customer) throw new Refusal('Invalid authentication token.', 'signed out');
    return customer;
  }

  give(basket: Basket, customer: Customer): void {
    this.owners.set(basket.id, customer);
  }

  ownerOf({ id }: Basket): Customer {
    const known = this.owners.get(id);
    const account = known ? null : this.shop.accountOfOrder(id);
    return known ?? (account ? this.of(account) : this.add(null));
  }
}

export function sessionOf(c: Context): string | undefined {
  const cookies = c.req.header(cookiesHeader);
  return cookies && JSON.parse(atob(cookies)).session;
}
