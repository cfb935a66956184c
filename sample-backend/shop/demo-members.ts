/*
 * Fills a shop with members for the demo and finds them at sign-in. `registerDemoMembers` runs
 * once for a shop, while lookalikes of the regular member are added when `registerLookalike` first
 * meets their address. Both ways lead to `registerRegular`, which gives the member cards and
 * builds past orders through the same basket and order functions that the shop's code provides.
 */
import type { ProductFacts } from '../brand';
import type { Account } from './account';
import { newBasket } from './basket';
import { toLine } from './basket-lines';
import { day } from './opening-hours';
import { newOrder } from './order';
import type { Shop } from './shop';
import { members } from './triggers';

const password = 'sample-password';

/** Adds the members who exist from the start. */
export function registerDemoMembers(shop: Shop): void {
  const { almost, expired, expiring, mailless, newcomer, phoneless, regular } = members;
  shop.register({ email: expired, firstName: 'Eli', lastName: 'Stone', phone: '614-555-0107', password });
  shop.register({ email: phoneless, firstName: 'Noa', lastName: 'Reed', phone: '', password });
  shop.register({ email: '', firstName: 'May', lastName: 'Ford', phone: '614-555-0112', password }, mailless);
  shop.register({ email: newcomer, firstName: 'Nia', lastName: 'West', phone: '614-555-0109', password });
  shop.register({ email: almost, firstName: 'Ali', lastName: 'Moss', phone: '614-555-0110', password });
  shop.register({ email: expiring, firstName: 'Eva', lastName: 'Lund', phone: '614-555-0111', password });
  registerRegular(shop, regular);
}

/** For an address such as "ana+something@example.com", adds a member with the same data as Ana. */
export function registerLookalike(shop: Shop, email: string): void {
  const [name, host] = members.regular.split('@');
  // An address that has an account is left alone, so a second sign-in keeps the cards and orders
  // of the first.
  if (email.startsWith(`${name}+`) && email.endsWith(host) && shop.accountByEmail(email) === undefined) {
    registerRegular(shop, email);
  }
}

/** Finds the member who signs in with this e-mail address and password. */
export function findByPassword(shop: Shop, email: string, password: string | undefined): Account | null {
  // Has to come before the lookup, or the first sign-in with a new lookalike address would find no
  // account.
  registerLookalike(shop, email);
  const account = shop.accountByEmail(email);
  // A member whose password is null can't sign in here: a missing password is undefined, which is
  // not strictly equal to null.
  return account && account.password === password ? account : null;
}

/** A member with saved cards, one of which is always declined, and past orders. */
function registerRegular(shop: Shop, email: string): void {
  const ana = shop.register({ email, firstName: 'Ana', lastName: 'Lee', phone: '614-555-0106', password });
  // `as const` keeps the type as the literal "creditcard", which `Card` demands. The second card
  // takes over this type and the expiration and replaces the rest.
  const visa = { id: 501, type: 'creditcard', brand: 'Visa', number: '4242', expiration: '2040-08' } as const;
  ana.cards = [
    { ...visa, isDefault: true },
    { ...visa, id: 502, brand: 'Mastercard', number: '0002', isDefault: false },
    {
      id: 503,
      type: 'giftcard',
      brand: 'Gift Card',
      number: '6000000000000025',
      expiration: null,
      isDefault: false,
    },
  ];

  const products = shop.brand.menu.flatMap((section) => section.products);
  const unavailable = products.filter((product) => product.unavailable);
  // This order includes the products that are unavailable now, beside the second one on the menu.
  // The order from nine days ago is placed before the one from two days ago.
  placePastOrder(shop, ana, 9, [products[1], ...unavailable]);
  placePastOrder(shop, ana, 2, products.slice(0, 2));
}

function placePastOrder(shop: Shop, account: Account, daysAgo: number, products: ProductFacts[]): void {
  const basket = newBasket(shop.brand, shop.brand.restaurants[0]);
  // The problems from `toLine` are ignored here, so an unavailable product still gets its line. A
  // null line becomes an empty list, which `flatMap` drops.
  basket.lines = products.flatMap(
    ({ id }) => toLine(basket, shop.newID(), { productID: id, quantity: 1 }).line ?? [],
  );
  const order = newOrder(basket);
  // Both times go back by the same span, which keeps the distance between them.
  order.startsAt -= daysAgo * day;
  order.readyAt -= daysAgo * day;
  shop.place(order, account);
}
