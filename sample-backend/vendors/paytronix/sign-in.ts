import { Hono } from 'hono';
import { html } from 'hono/html';
import { readBody } from '../../read-body';
import type { Account } from '../../shop/account';
import { findByPassword } from '../../shop/demo-members';
import type { Shop } from '../../shop/shop';
import { members } from '../../shop/triggers';
import { issueToken } from './tokens';

interface TokenRequest {
  grant_type: string;
  refresh_token?: string;
  code?: string;
  redirect_uri?: string;
  fields?: { username?: string; password?: string; externalAccountCode?: string };
}

export function signIn(shop: Shop): Hono {
  const app = new Hono();
  /** The codes from the sign-in page, each with the only address for which it is valid. */
  const codes = new Map<string, { account: Account; address: string }>();

  app.post('/oauth/requestGuestToken.json', async (c) => {
    const request = await readBody<TokenRequest>(c);
    const account = identify(request);
    if (!account) return c.json({ errorCode: 'authentication.could_not_authenticate' }, 401);
    const token = issueToken(shop, account);
    if (request.refresh_token) shop.replaceToken(request.refresh_token, token.access_token);
    return c.json(token);
  });

  // A separate token for Olo, which finds the member by the part before the first dot.
  app.post('/olo/requestOloGuestToken.json', async (c) => {
    const account = shop.account((await readBody<{ access_token: string }>(c)).access_token);
    return c.json({ access_token: shop.signIn(account, shop.loyalty.of(account).id) });
  });

  // For brands whose members sign in on Paytronix's own page. Here one press is enough.
  app.get('/guest/accountlogin', (c) => {
    const address = c.req.query('redirect_uri') ?? '';
    const code = crypto.randomUUID();
    codes.set(code, { account: shop.accountByEmail(members.regular)!, address });
    const back = new URL(address);
    back.searchParams.set('state', c.req.query('state') ?? '');
    const refused = new URL(back);
    refused.searchParams.set('error', 'access_denied');
    back.searchParams.set('code', code);
    return c.html(
      html`<!doctype html>
        <html lang="en">
          <title>Paytronix</title>
          <a href="${back}">Sign in as ${members.regular}</a>
          <a href="${refused}">Cancel</a>
        </html>`,
    );
  });

  function identify({ grant_type, refresh_token, code, redirect_uri, fields }: TokenRequest) {
    if (grant_type === 'refresh_token') return shop.account(refresh_token);
    if (grant_type === 'authorization_code') {
      const issued = codes.get(code ?? '');
      codes.delete(code ?? '');
      return issued?.address === redirect_uri ? issued?.account : null;
    }
    if (fields?.externalAccountCode) return findExternal(fields.externalAccountCode);
    const { username = '', password } = fields ?? {};
    return findByPassword(shop, username, password);
  }

  /** Finds the member by the connected account at Facebook or Apple. */
  function findExternal(code: string): Account | undefined {
    return shop.loyalty.all().find(({ details }) => details['externalAccountCode'] === code)?.account;
  }

  return app;
}
