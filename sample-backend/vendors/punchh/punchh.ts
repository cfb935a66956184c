import { Hono } from 'hono';
import { Refusal } from '../../shop/refusal';
import type { Shop } from '../../shop/shop';
import { accounts } from './accounts';
import { messages } from './messages';
import { points } from './points';
import { signIn } from './sign-in';

/** Stands in for Punchh. Its online API and its mobile API have the same addresses. */
export function punchh(shop: Shop): Hono {
  const app = new Hono();
  app.onError((error) => {
    if (!(error instanceof Refusal)) throw error;
    const { message, reason } = error;
    return reason === 'signed out'
      ? Response.json({ error: message }, { status: 401 })
      : Response.json({ errors: { base: [message] } }, { status: 422 });
  });
  for (const routes of [signIn, accounts, points, messages]) app.route('/', routes(shop));
  return app;
}
