/*
 * Signs members in by password, renews their sessions and signs them out. The handlers keep no
 * state: `Tokens` issues and ends the sessions, and the same instance has to serve the member
 * routes for a token from here to count there.
 */
import type { SpendgoSignIn } from '@app/integrations/spendgo/spendgo-records';
import { Hono } from 'hono';
import { readBody } from '../../read-body';
import { findByPassword } from '../../shop/demo-members';
import { Refusal } from '../../shop/refusal';
import type { Shop } from '../../shop/shop';
import type { Tokens } from './tokens';

export function signIn(shop: Shop, tokens: Tokens): Hono {
  const app = new Hono();

  app.post('/signin', async (c) => {
    const { value, password } = await readBody<SpendgoSignIn>(c);
    const account = findByPassword(shop, value, password);
    if (!account) {
      // The reason makes this a 401 rather than a 400.
      throw new Refusal('The e-mail address or the password is not right.', 'signed out');
    }
    return c.json(tokens.issue(account));
  });

  app.post('/signin/refreshtoken', (c) => c.json(tokens.renew(c)));

  // Who has signed out already is signed out.
  app.post('/signoff', (c) => {
    tokens.end(c);
    return c.json({});
  });

  return app;
}
