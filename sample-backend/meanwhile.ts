import { Hono } from 'hono';
import { html } from 'hono/html';
import { HTTPException } from 'hono/http-exception';
import { plainPage } from './mailbox';
import { members } from './shop/triggers';
import type { Shop } from './shop/shop';

/** Lets things happen that guests don't do themselves, while they have the app open. */
export function meanwhile(shop: Shop): Hono {
  const app = new Hono();

  app.get('/', (c) =>
    c.html(
      plainPage(
        'Meanwhile',
        html`<form method="post" action="meanwhile/end-sessions">
          <p>
            <label>A member’s sessions end: <input name="email" value="${members.regular}" /></label>
            <button>End</button>
          </p>
        </form>`,
      ),
    ),
  );

  app.post('/end-sessions', async (c) => {
    const { email } = await c.req.parseBody<{ email: string }>();
    const account = shop.accountByEmail(email);
    if (!account) throw new HTTPException(400, { message: `Nobody has signed in as "${email}".` });
    shop.endSessions(account);
    return c.html(plainPage('Meanwhile', html`<p>${email} is signed in nowhere any more.</p>`));
  });

  return app;
}
