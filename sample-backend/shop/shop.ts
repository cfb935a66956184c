import type { Brand, ProductFacts, Restaurant } from '../brand';
import { type Account, newAccount } from './account';
import type { Basket } from './basket';
import { GiftCards } from './gift-cards';
import type { GroupOrder } from './group-order';
import { LoyaltyProgram } from './loyalty';
import { Refusal } from './refusal';
import type { Order } from './order';

/**
 * The data of a brand that all its vendors share, with everything that guests have done since the server
 * started.
 */
export class Shop {
  readonly brand: Brand;
  readonly giftCards = new GiftCards();
  /** Newest first. */
  readonly mails: { to: string; subject: string; link: string }[] = [];
  readonly loyalty: LoyaltyProgram;
  private readonly baskets = new Map<string, Basket>();
  private readonly orders = new Map<string, Order>();
  private readonly groups = new Map<string, GroupOrder>();
  /** Accounts by e-mail address; null for an address that is no longer used. */
  private readonly accounts = new Map<string, Account | null>();
  /** The signed-in members by their token. */
  private readonly members = new Map<string, Account>();
  /** The former tokens of members, by the one that follows. */
  private readonly replacedTokens = new Map<string, string>();
  private lastID = 700_000;

  constructor(brand: Brand) {
    const { menu, singleUseItems, optionGroups } = brand;
    // The menu can change, but only in this shop.
    this.brand = { ...brand, ...structuredClone({ menu, singleUseItems, optionGroups }) };
    this.loyalty = new LoyaltyProgram(this.brand);
  }

  newID(): number {
    return ++this.lastID;
  }

  restaurant(id: string | number): Restaurant {
    const restaurant = this.brand.restaurants.find((each) => each.id === Number(id));
    return found(restaurant, 'This restaurant does not exist.', 'unknown');
  }

  product(id: string | number): ProductFacts {
    const products = [...this.brand.menu, this.brand.singleUseItems].flatMap((each) => each?.products ?? []);
    const product = products.find((each) => each.id === Number(id));
    return found(product, 'This product does not exist.');
  }

  keep(basket: Basket): Basket {
    this.baskets.set(basket.id, basket);
    return basket;
  }

  basket(id: string): Basket {
    return found(this.baskets.get(id), 'This basket does not exist any more.', 'forgotten');
  }

  /** For changes. Fails if the basket is paid, so that it can't be changed or paid again. */
  openBasket(id: string): Basket {
    const basket = this.basket(id);
    if (basket.orderID) {
      throw new Refusal('This order has already been placed.');
    }
    return basket;
  }

  order(id: string): Order {
    return found(this.findOrder(id), 'This order does not exist.');
  }

  findOrder(id: string): Order | undefined {
    return this.orders.get(id);
  }

  /** The member who placed the order. */
  accountOfOrder(id: string): Account | undefined {
    return (
      [...this.accounts.values()].find((account) => account?.orders.some((order) => order.id === id)) ??
      undefined
    );
  }

  /** Stores a paid order, which closes its basket. */
  place(order: Order, account: Account | null): void {
    const { basket } = order;
    basket.orderID = order.id;
    this.orders.set(order.id, order);
    account?.orders.unshift(order);
    if (basket.replacedOrderID) {
      this.order(basket.replacedOrderID).isCanceled = true;
    }
  }

  groupOf(basket: Basket): GroupOrder | undefined {
    return [...this.groups.values()].find((group) => group.basket === basket);
  }

  group(id: string): GroupOrder {
    return found(this.groups.get(id), 'This group order does not exist any more.', 'forgotten');
  }

  keepGroup(group: GroupOrder): GroupOrder {
    this.groups.set(group.id, group);
    return group;
  }

  /** The member that the token belongs to. */
  account(token: string | null | undefined): Account {
    const account = found(this.members.get(token ?? ''), 'Invalid authentication token.', 'signed out');
    this.signOut(this.replacedTokens.get(token!) ?? '');
    return account;
  }

  accountByEmail(email: string): Account | null | undefined {
    return this.accounts.get(email.toLowerCase());
  }

  /** `name` is what the member signs in with. */
  register(details: Parameters<typeof newAccount>[0], name = details.email): Account {
    const account = newAccount(details);
    this.accounts.set(name.toLowerCase(), account);
    return account;
  }

  changeEmail(account: Account, email: string): void {
    this.accounts.set(account.email.toLowerCase(), null);
    this.accounts.set(email.toLowerCase(), account);
    account.email = email;
  }

  /** Loyalty vendors' tokens begin with the member's id. */
  signIn(account: Account, memberID?: string): string {
    const token = `${memberID ? `${memberID}.` : ''}${crypto.randomUUID()}`;
    this.members.set(token, account);
    return token;
  }

  /** The answer with the new token may get lost, so the old one stays valid until the new one is used. */
  replaceToken(old: string, token: string): void {
    this.replacedTokens.set(token, old);
  }

  signOut(token: string): void {
    this.members.delete(token);
  }

  isSignedIn(token: string): boolean {
    return this.members.has(token);
  }

  /** On all devices, as after a new password. */
  endSessions(account: Account): void {
    this.members.forEach((member, token) => member === account && this.signOut(token));
  }

  removeAccount(account: Account): void {
    this.accounts.set(account.email.toLowerCase(), null);
    this.endSessions(account);
  }
}

function found<T>(record: T | undefined, ...refusal: ConstructorParameters<typeof Refusal>): T {
  if (!record) {
    throw new Refusal(...refusal);
  }
  return record;
}
