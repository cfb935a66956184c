/*
 * Builds the account routes in the shape of Olo's API on top of the accounts that the shop holds.
 * Signing up or in hands out a token, and the routes under a token turn it back into an account
 * with shop.account before they read or change anything. Request bodies use Olo's lower-case names
 * and are mapped to the shop's names here, while most answers about an account go through
 * toOloUser or toOloContactOptions. A check that fails throws a Refusal before anything is
 * written.
 */
import type { OloContactOptions } from '@app/integrations/olo/olo-user-records';
import { Hono } from 'hono';
import { readBody } from '../../read-body';
import { findByPassword, registerLookalike } from '../../shop/demo-members';
import { Refusal } from '../../shop/refusal';
import type { Shop } from '../../shop/shop';
import { members } from '../../shop/triggers';
import { NewPasswords } from '../new-passwords';
import { toOloContactOptions, toOloUser } from './olo-user';

interface UserBody {
  emailaddress: string;
  firstname: string;
  lastname: string;
  contactnumber: string;
  password: string;
}

/** Accounts: signing up, signing in and signing out. */
export function users(shop: Shop): Hono {
  const app = new Hono();

  app.post('/create', async (c) => {
    const { emailaddress, firstname, lastname, contactnumber, password } = await readBody<UserBody>(c);
    // Comes before the check for missing fields, so that this address gets the reason 'unwelcome'
    // even if the rest of the form is empty.
    if (emailaddress === members.refused) {
      throw new Refusal('We can not open an account for you.', 'unwelcome');
    }
    // A missing address makes the includes test undefined, which counts as a refusal, too. The
    // phone number is not checked and may be missing.
    if (!firstname || !lastname || !emailaddress?.includes('@') || !password) {
      throw new Refusal('Please tell us your name, your e-mail address and a password.');
    }
    checkEmailIsFree(emailaddress);
    const account = shop.register({
      email: emailaddress,
      firstName: firstname,
      lastName: lastname,
      phone: contactnumber,
      password,
    });
    return c.json(toOloUser(account, shop.signIn(account)));
  });

  // For members of a loyalty vendor. The part of the token before the first dot is their name there, and a text
  // without a dot is no token.
  app.post('/getorcreate', async (c) => {
    const { provider, providertoken } = await readBody<{ provider: string; providertoken: string }>(c);
    // 'ann.x1' gives 'ann'. A missing token gives an empty list, so the default applies instead of
    // undefined.
    const [memberID = ''] = providertoken?.split('.') ?? [];
    const member = shop.loyalty.findID(memberID);
    // Concerns names that the loyalty program knows: their token must still be signed in. For
    // other names there is no member, so only the dot in the token counts.
    const hasEnded = member && !shop.isSignedIn(providertoken);
    if (!providertoken?.includes('.') || hasEnded) {
      throw new Refusal('The login provider does not know this token.');
    }
    const email = `${memberID}@${provider}.example.com`;
    const details = { email, firstName: 'Member', lastName: '', phone: '', password: null };
    // The order matters: the member's own account first, then the one that an earlier call
    // registered under the same made-up address, then a new one. Without the second step, a
    // returning name would be registered twice.
    const account = member?.account ?? shop.accountByEmail(email) ?? shop.register(details);
    return c.json(toOloUser(account, shop.signIn(account)));
  });

  app.post('/authenticate', async (c) => {
    const { login, password } = await readBody<{ login: string; password: string }>(c);
    const account = findByPassword(shop, login, password);
    if (!account) {
      throw new Refusal('The e-mail address or the password is not right.');
    }
    return c.json({ token: shop.signIn(account) });
  });

  // One instance serves the pages under this path and sends the links for the POST route below.
  const passwords = new NewPasswords(shop);
  app.route('/forgotpassword', passwords.pages());

  // Answers the same for unknown addresses, so that nobody can find out who has an account.
  app.post('/forgotpassword', async (c) => {
    const { emailaddress } = await readBody<{ emailaddress: string }>(c);
    // Runs before the lookup, so that accountByEmail can find an account that this call registers.
    registerLookalike(shop, emailaddress);
    const account = shop.accountByEmail(emailaddress);
    if (account) passwords.sendLink(account, c.req.path);
    return c.json({});
  });

  app.get('/:token', (c) => {
    const token = c.req.param('token');
    return c.json(toOloUser(shop.account(token), token));
  });

  app.put('/:token', async (c) => {
    const old = c.req.param('token');
    const account = shop.account(old);
    const { emailaddress, firstname, lastname } = await readBody<UserBody>(c);
    // An unchanged address leads back to the same account and skips the check, which would
    // otherwise refuse members their own address. An address of somebody else gets refused before
    // anything has changed.
    if (shop.accountByEmail(emailaddress) !== account) {
      checkEmailIsFree(emailaddress);
    }
    shop.changeEmail(account, emailaddress);
    Object.assign(account, { firstName: firstname, lastName: lastname });
    const token = shop.signIn(account);
    // The shop gets the old token and its successor together, and the answer carries the new one.
    shop.replaceToken(old, token);
    return c.json(toOloUser(account, token));
  });

  app.delete('/:token', (c) => {
    const token = c.req.param('token');
    // The account itself isn't needed. The lookup comes first so that, if it throws, nothing is
    // signed out.
    shop.account(token);
    shop.signOut(token);
    return c.json({ authtoken: token });
  });

  app.delete('/:token/account', (c) => {
    shop.removeAccount(shop.account(c.req.param('token')));
    return c.json({});
  });

  app.post('/:token/password', async (c) => {
    const account = shop.account(c.req.param('token'));
    const { currentpassword, newpassword } = await readBody<{ currentpassword: string; newpassword: string }>(
      c,
    );
    // Accounts from /getorcreate start with null as their password, which no text equals.
    if (account.password !== currentpassword) {
      throw new Refusal('Your current password is a different one.');
    }
    account.password = newpassword;
    return c.json({});
  });

  app.get('/:token/contactdetails', (c) =>
    c.json({ contactdetails: shop.account(c.req.param('token')).phone }),
  );

  app.put('/:token/contactdetails', async (c) => {
    const account = shop.account(c.req.param('token'));
    account.phone = (await readBody<{ contactdetails: string }>(c)).contactdetails;
    return c.json({ contactdetails: account.phone });
  });

  app.get('/:token/contactoptions', (c) => c.json(toOloContactOptions(shop.account(c.req.param('token')))));

  app.put('/:token/contactoptions', async (c) => {
    const account = shop.account(c.req.param('token'));
    // Options that the body leaves out keep their values: wishes of a: true, b: false and a body
    // with b: true give a: true, b: true.
    account.wishes = { ...account.wishes, ...(await readBody<Partial<OloContactOptions>>(c)) };
    return c.json(toOloContactOptions(account));
  });

  // Throws instead of returning a result, so callers must run it before their first change.
  function checkEmailIsFree(email: string): void {
    if (shop.accountByEmail(email)) {
      throw new Refusal('There is already an account with this e-mail address. Please sign in.');
    }
  }

  return app;
}
