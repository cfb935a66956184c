import { Hono } from 'hono';
import { Refusal } from '../../shop/refusal';
import type { Shop } from '../../shop/shop';
import { accounts } from './accounts';
import { giftCardSales } from './gift-card-sales';
import { giftCards } from './gift-cards';
import { members } from './members';
import { messages } from './messages';
import { rewards } from './rewards';
import { signIn } from './sign-in';
import { stores } from './stores';

/**
 * Stands in for Paytronix, which refuses most requests in an answer with a status of success and without a code.
 * Only wrong tokens and passwords get an error status.
 */
export function paytronix(shop: Shop): Hono {
  const app = new Hono();
  app.onError((error) => {
    if (!(error instanceof Refusal)) throw error;
    const { message, reason } = error;
    const status = reason === 'signed out' ? 401 : 200;
    return Response.json({ result: 'failure', errorCode: reason, errorMessage: message }, { status });
  });
  for (const routes of [signIn, accounts, members, stores, rewards, giftCardSales, giftCards, messages]) {
    app.route('/', routes(shop));
  }
  return app;
}
