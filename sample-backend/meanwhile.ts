/*
 * Serves a page of forms and the routes they post to, which change the shop while it is running.
 * The changes go straight into the `shop` and `answers` that the caller passes in, so other code
 * that holds the same objects sees them. Every route confirms with a plain page.
 */
import { Hono } from 'hono';
import { html } from 'hono/html';
import { HTTPException } from 'hono/http-exception';
import { plainPage } from './mailbox';
import { askMore, publishAnew, raisePrice } from './shop/menu-changes';
import { members } from './shop/triggers';
import type { Shop } from './shop/shop';

/** Lets things happen that guests don't do themselves, while they have the app open. */
export function meanwhile(shop: Shop, answers: { secondsLate: number }): Hono {
  const app = new Hono();
  // Needs a menu whose first section has a dish, as its name is filled in on the page.
  const [firstDish] = shop.brand.menu[0].products;

  // The form addresses are relative and repeat `meanwhile/`, so they fit a page opened without a
  // slash at its end. The dish form has no address of its own: the button that is pressed chooses
  // the route, and both send the same field.
  app.get('/', (c) =>
    c.html(
      plainPage(
        'Meanwhile',
        html`<form method="post" action="meanwhile/end-sessions">
            <p>
              <label>A member’s sessions end: <input name="email" value="${members.regular}" /></label>
              <button>End</button>
            </p>
          </form>
          <form method="post" action="meanwhile/publish-menu">
            <p>The menu is published anew, with other ids. <button>Publish</button></p>
          </form>
          <form method="post">
            <p>
              <label>A dish changes: <input name="dish" value="${firstDish.name}" /></label>
              <button formaction="meanwhile/raise-price">It costs a dollar more</button>
              <button formaction="meanwhile/ask-more">It asks “How hot?”</button>
            </p>
          </form>
          <form method="post" action="meanwhile/answer-late">
            <p>
              <label
                >Vendors answer after
                <input name="seconds" type="number" min="0" step="any" value="4" /> s</label
              >
              <button>From now on</button>
            </p>
          </form>`,
      ),
    ),
  );

  app.post('/end-sessions', async (c) => {
    const { email } = await c.req.parseBody<{ email: string }>();
    const account = shop.accountByEmail(email);
    // Stops before any session is touched.
    if (!account) throw new HTTPException(400, { message: `Nobody has signed in as "${email}".` });
    shop.endSessions(account);
    return c.html(plainPage('Meanwhile', html`<p>${email} is signed in nowhere any more.</p>`));
  });

  app.post('/publish-menu', (c) => {
    publishAnew(shop);
    return c.html(plainPage('Meanwhile', html`<p>Everything on the menu has another id.</p>`));
  });

  // The keys must match the `formaction` addresses of the two buttons. The confirmation appears
  // only if the change didn't throw.
  for (const [path, change] of Object.entries({ 'raise-price': raisePrice, 'ask-more': askMore })) {
    app.post(`/${path}`, async (c) => {
      const { dish } = await c.req.parseBody<{ dish: string }>();
      change(shop, dish);
      return c.html(plainPage('Meanwhile', html`<p>${dish} has changed.</p>`));
    });
  }

  app.post('/answer-late', async (c) => {
    const { seconds } = await c.req.parseBody<{ seconds: string }>();
    // Sets the value on the shared object, since a new object would not reach the code that holds
    // the old one. Form fields arrive as text, so "0.5" becomes 0.5 here. It applies until the
    // next post.
    answers.secondsLate = Number(seconds);
    return c.html(plainPage('Meanwhile', html`<p>Vendors answer after ${seconds} s.</p>`));
  });

  return app;
}
