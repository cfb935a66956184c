/*
 * Signs members in by password, partner token, sign-in page, Facebook or Apple, and every way ends
 * in newToken. The routes differ in how they find the account and in where the answer carries the
 * token. Two maps link separate calls: codes ties the sign-in page to the token request, and
 * connected keeps the e-mail address for an id from Apple. Refusals marked 'signed out' leave as
 * 401, the others as 422, through the handler in punchh.ts.
 */
import type { PunchhSignIn } from '@app/integrations/punchh/punchh-records';
import { Hono } from 'hono';
import { html } from 'hono/html';
import { readBody } from '../../read-body';
import type { Account } from '../../shop/account';
import { findByPassword } from '../../shop/demo-members';
import { Refusal } from '../../shop/refusal';
import type { Shop } from '../../shop/shop';
import { members } from '../../shop/triggers';
import { newToken } from './punchh-member';

/**
 * All ways in. Passwords and Facebook are answered with the online API's token alone, and the mobile API answers
 * with one of its own.
 */
export function signIn(shop: Shop): Hono {
  const app = new Hono();
  /** The accounts that are connected with Facebook or Apple, by their id there. */
  const connected = new Map<string, string>();
  // Looked up at each call and not kept, so it follows changes to the accounts. The regular demo
  // member has to exist.
  const ana = () => shop.accountByEmail(members.regular)!;

  app.post('/customers/sign_in', async (c) => {
    const { user } = await readBody<{ user: { email: string; password: string } }>(c);
    const account = findByPassword(shop, user.email, user.password);
    if (!account) {
      throw new Refusal('Incorrect information submitted. Please try again.', 'signed out');
    }
    return c.json(toSignIn(account));
  });

  // Tokens of partners' sites: the member's e-mail address does for one.
  const findByToken = (token: string) => {
    const account = shop.accountByEmail(token);
    if (!account) throw new Refusal('This token is not valid any more.', 'signed out');
    return account;
  };
  app.post('/sso', async (c) => {
    const account = findByToken((await readBody<{ security_token: string }>(c)).security_token);
    // toSignIn makes a token of its own, so this answer comes from two calls of newToken.
    return c.json({ user: { ...toSignIn(account), access_token: newToken(shop, account) } });
  });
  // Differs from /sso only in the answer: the access token stands beside the user, not inside.
  app.post('/auth/sso', async (c) => {
    const account = findByToken((await readBody<{ security_token: string }>(c)).security_token);
    return c.json({ user: toSignIn(account), token: { access_token: newToken(shop, account) } });
  });

  // Punchh's own sign-in page. One press is enough here.
  const codes = new Map<string, string>();
  app.get('/oauth/authorize', (c) => {
    const address = c.req.query('redirect_uri') ?? '';
    const code = crypto.randomUUID();
    codes.set(code, address);
    // The address has to be absolute, or new URL throws.
    const back = new URL(address);
    back.searchParams.set('code', code);
    back.searchParams.set('jwt', 'sample-jwt');
    return c.html(
      html`<!doctype html>
        <html lang="en">
          <title>Punchh</title>
          <a href="${back}">Sign in as ${members.regular}</a>
        </html>`,
    );
  });
  app.post('/oauth/token', async (c) => {
    const { code, redirect_uri } = await readBody<{ code: string; redirect_uri: string }>(c);
    // Compared before the delete, which would otherwise remove the address to compare with. The
    // code goes in either case, so a try with the wrong address uses it up, too.
    const isValid = codes.get(code) === redirect_uri;
    codes.delete(code);
    if (!isValid) throw new Refusal('This code is not valid any more.', 'signed out');
    return c.json({ access_token: newToken(shop, ana()) });
  });

  app.post('/users/connect_with_facebook', async (c) => {
    const { email } = await readBody<{ email?: string }>(c);
    // Without an address, or with one that nobody has, the regular demo member is signed in.
    const account = (email && shop.accountByEmail(email)) || ana();
    return c.json(isMobile(c) ? { access_token: { token: newToken(shop, account) } } : toSignIn(account));
  });

  // Who comes for the first time needs a name and an e-mail address.
  app.post('/apple_registrations', async (c) => {
    const { user } = await readBody<{ user: Record<string, string> }>(c);
    // An address in the request wins over the remembered one. Later requests may leave it out,
    // because the id alone finds it; a first one without it is refused.
    const email = user['email'] || connected.get(user['external_source_id']);
    if (!email) throw new Refusal('Email can’t be blank.');
    connected.set(user['external_source_id'], email);
    // An account that already has this address is used as it is, and the names in the request are
    // then ignored.
    const account =
      shop.accountByEmail(email) ??
      shop.register({
        email,
        firstName: user['first_name'],
        lastName: user['last_name'],
        phone: '',
        password: null,
      });
    return c.json({ access_token: { token: newToken(shop, account) } });
  });

  // Assigned after the routes that call it, which is fine because their handlers run only once
  // signIn has returned.
  const toSignIn = (account: Account): PunchhSignIn => ({ authentication_token: newToken(shop, account) });

  return app;
}

/**
 * Asks only for the part of the context that it reads. The header is the same one by which
 * memberOf decides where to look for the token, so both have to agree on its value.
 */
function isMobile(c: { req: { header: (name: string) => string | undefined } }): boolean {
  return c.req.header('X-Punchh-API') === 'mobile';
}
