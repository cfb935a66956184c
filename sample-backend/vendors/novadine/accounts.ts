/*
 * Serves the accounts of Novadine's members and the guests who order without one. `customers`
 * knows which customer a session belongs to: `enter` signs one in, `current` can come back with
 * nobody, and `asked` supplies the customer for most routes with an id. Accounts belong to the
 * shop and are changed in place. Codes for new passwords are kept here, while addresses go into a
 * map that the caller hands in.
 */
import type {
  NovadineCustomer,
  NovadineLoyalty,
  NovadineProfile,
  NovadineRegistration,
} from '@app/integrations/novadine/novadine-customer-records';
import { type Context, Hono } from 'hono';
import { readBody } from '../../read-body';
import type { Account } from '../../shop/account';
import type { Address } from '../../shop/basket';
import { findByPassword, registerLookalike } from '../../shop/demo-members';
import { Refusal } from '../../shop/refusal';
import type { Shop } from '../../shop/shop';
import { members } from '../../shop/triggers';
import { nullIfEmpty } from '../unless-empty';
import { type Customer, type Customers, sessionOf } from './customers';
import { toPastOrder } from './novadine-order';

const registered =
  'This email has already been registered.  Please use a different email address or enter your password to continue.';

/** Signing up, signing in, and everything in members' accounts. */
export function accounts(shop: Shop, customers: Customers, addresses: Map<string, Address>): Hono {
  const app = new Hono();
  const newPasswords = new Map<string, Account>();

  const enter = (c: Context, customer: Customer) => {
    customers.signIn(c, customer);
    return c.json({ customer_id: customer.id });
  };
  // Both ways to sign in use this. It only finds the customer, and the session starts when the
  // result is given to `enter`.
  const authenticate = (email: string, password: string) => {
    const account = findByPassword(shop, email, password);
    if (!account) {
      throw new Refusal('The e-mail address or the password is not right.');
    }
    return customers.of(account);
  };

  // A customer without an account is a guest, which is what `is_guest` tells the app later.
  app.post('/guest', (c) => enter(c, customers.add(null)));

  app.post('/login', async (c) => {
    const { username, password } = await readBody<{ username: string; password: string }>(c);
    return enter(c, authenticate(username, password));
  });

  app.post('/login_by_foreign_auth', async (c) => {
    const { auth_info } = await readBody<{ auth_info: { username: string; password: string } }>(c);
    return enter(c, authenticate(auth_info.username, auth_info.password));
  });

  // Doesn't sign the new member in. Guests are registered without a password when they pay.
  app.post('/registration', async (c) => {
    const { email, password, first_name, last_name, phone } = await readBody<NovadineRegistration>(c);
    if (email === members.refused) throw new Refusal('We can not open an account for you.');
    if (!first_name || !last_name || !email?.includes('@')) {
      throw new Refusal('Please tell us your name and your e-mail address.');
    }
    // An address is taken if it has an account or if a guest has already registered with it. This
    // is checked before the password, so it holds for guests and members alike.
    if (shop.accountByEmail(email) || customers.guestEmails.has(email)) throw new Refusal(registered);
    if (!password) {
      // Keeps the session next to the address, which blocks a second registration with it.
      customers.guestEmails.set(email, sessionOf(c));
      const guest = { email, first_name, last_name, phone, is_guest: true };
      return c.json({ ...guest, customer_id: customers.add(null).id } satisfies NovadineCustomer);
    }
    const details = { email, firstName: first_name, lastName: last_name, phone, password };
    return c.json(toNovadineCustomer(customers.of(shop.register(details))));
  });

  // Sends a link, or changes the password of whoever is signed in or has followed the link.
  app.post('/password', async (c) => {
    const { email, new_password, token } = await readBody<Record<string, string>>(c);
    // An address without a new password asks for a link. Every other body is taken as a change of
    // the password.
    if (email && !new_password) {
      // Comes before the lookup, so that an account registered here is found by it.
      registerLookalike(shop, email);
      const account = shop.accountByEmail(email);
      const code = crypto.randomUUID();
      if (account) {
        newPasswords.set(code, account);
        const link = `/user/reset-password?t=${code}`;
        shop.mails.unshift({ to: email, subject: 'Choose a new password', link });
      }
      // The answer is the same whether or not the address has an account.
      return c.json({});
    }
    // A token takes precedence over the session: if it is unknown, the change is refused even for
    // a member who is signed in.
    const account = token ? newPasswords.get(token) : customers.current(c)?.account;
    if (!account) throw new Refusal('This link has expired. Please ask for a new one.');
    account.password = new_password;
    // Makes the link work only once. Without a token nothing is deleted.
    newPasswords.delete(token);
    return c.json({});
  });

  app.delete('/logout', (c) => {
    customers.signOut(c);
    return c.json({});
  });

  app.get('/me', (c) => {
    const customer = customers.current(c);
    return c.json(customer ? toNovadineCustomer(customer) : {});
  });

  // Routes with `/:id` have to stay below those with a fixed name, because Hono takes the first
  // handler that answers. Further up, this one would treat `me` as an id, and the same goes for
  // `login` and `logout` with the other methods.
  app.get('/:id', (c) => c.json(toNovadineCustomer(customers.asked(c))));

  app.post('/:id', async (c) => {
    const { account } = customers.asked(c);
    const profile = await readBody<NovadineProfile>(c);
    // Members can send their own address again without being refused. That of another account is
    // refused before anything in the profile has changed.
    if (profile.email && shop.accountByEmail(profile.email) !== account) {
      if (shop.accountByEmail(profile.email)) throw new Refusal(registered);
      shop.changeEmail(account, profile.email);
    }
    Object.assign(account, {
      firstName: profile.first_name,
      lastName: profile.last_name,
      phone: profile.phone,
    });
    const customer = customers.of(account);
    // The birthdate is kept with the customer, not with the account. Leaving it out clears it.
    customer.birthdate = profile.birthdate ?? null;
    return c.json(toNovadineCustomer(customer));
  });

  app.delete('/:id', (c) => {
    // The account has to be found before the session ends.
    shop.removeAccount(customers.asked(c).account);
    customers.signOut(c);
    return c.json({ ok: true });
  });

  app.get('/:id/loyalty', (c) => {
    const account = customers.current(c)?.account;
    // Guests, and all customers of a brand without rewards, get nulls instead of an error.
    if (!account || !shop.brand.rewards.length) return c.json({ info: null, balances: null });
    const member = shop.loyalty.of(account);
    const balance = shop.loyalty.pointsOf(member);
    return c.json({
      info: { loyalty_id: member.cardNumber, point_balances: [{ balance, name: 'points' }] },
      balances: shop.brand.rewards.map(({ id, name, description }) => ({
        name,
        amount: 0,
        quantity: shop.loyalty.countOf(member, id),
        description,
      })),
    } satisfies NovadineLoyalty);
  });

  app.get('/:id/orders', (c) => {
    // An order stays out of the list while its id is in `customers.unsaved`. `/saved-orders` takes
    // it out of there.
    const isSaved = ({ id }: { id: string }) => !customers.unsaved.has(id);
    return c.json(nullIfEmpty(customers.asked(c).account.orders.filter(isSaved).map(toPastOrder)));
  });

  app.post('/:id/saved-orders', async (c) => {
    customers.unsaved.delete((await readBody<{ order_id: string }>(c)).order_id);
    return c.json({});
  });

  // `expiration` has the year first: "2040-12" gives the month "12" and the year "40". Without it
  // both are empty. Only the last four digits of the number are sent.
  app.get('/:id/saved-cards', (c) =>
    c.json(
      nullIfEmpty(
        customers.asked(c).account.cards.map(({ id, brand, type, number, expiration }) => ({
          cc_account_id: id,
          cc_type: brand,
          display_name: `${brand} x-${number.slice(-4)}`,
          last_four: number.slice(-4),
          expiration_month: expiration?.slice(5) ?? '',
          expiration_year: expiration?.slice(2, 4) ?? '',
          is_credit_card: type === 'creditcard',
        })),
      ),
    ),
  );

  app.delete('/:id/saved-cards', (c) => {
    const { account } = customers.asked(c);
    // The query holds text, so the ids are compared as text. An unknown id removes nothing.
    account.cards = account.cards.filter(({ id }) => String(id) !== c.req.query('cc_account_id'));
    return c.json({});
  });

  app.post('/:id/addresses', async (c) => {
    // Guests can store an address, too, so `asked` is only called if a member is signed in.
    if (customers.current(c)?.account) customers.asked(c);
    const address = await readBody<Record<string, string>>(c);
    // Takes exactly two capital letters, so "ny" is refused. A missing state is tested as the text
    // "undefined" and refused as well.
    if (!/^[A-Z]{2}$/.test(address['state_code'])) throw new Refusal('Please check the state.');
    const address_id = String(shop.newID());
    // The number and the road become one text, such as "12 Canal Steps". The state is checked but
    // not kept.
    addresses.set(address_id, {
      street: `${address['street_number']} ${address['address1']}`,
      building: address['address2'],
      city: address['city'],
      zip: address['postal_code'],
    });
    return c.json({ address_id });
  });

  return app;
}

/**
 * A guest has no account, so the names and the address are empty and the phone is null.
 */
function toNovadineCustomer({ id, account, birthdate }: Customer): NovadineCustomer {
  return {
    customer_id: id,
    email: account?.email ?? '',
    first_name: account?.firstName ?? '',
    last_name: account?.lastName ?? '',
    phone: account?.phone ?? null,
    is_guest: !account,
    birthdate,
  };
}
