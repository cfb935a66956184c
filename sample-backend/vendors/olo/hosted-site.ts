/*
 * Serves a small ordering site as plain HTML: a start page that names the guest or member and
 * links the restaurants, and a page of dishes for each. Both are wrapped in the same frame.
 */
import { Hono } from 'hono';
import { html } from 'hono/html';
import type { Account } from '../../shop/account';
import type { Shop } from '../../shop/shop';

/**
 * The ordering site that Olo hosts for a brand. It only shows who it takes the guest for. Members come with
 * their loyalty vendor's token.
 */
export function hostedSite({ brand, loyalty }: Shop): Hono {
  const app = new Hono();
  const site = `/api/${brand.projectKey}/custom/orvanta/vendor/olo/hosted-site`;

  // The heading serves as title and headline. Hono's html helper escapes the plain strings put
  // into it, while nested html pieces stay markup.
  const page = (heading: string, content: unknown) =>
    html`<!doctype html>
      <html lang="en">
        <meta name="viewport" content="width=device-width" />
        <title>${heading}</title>
        <body style="margin: 24px; font: 16px/2 system-ui">
          <h1 style="line-height: 1.2">${heading}</h1>
          ${content}
        </body>
      </html>`;

  const restaurants = (account?: Account) =>
    page(`Order from ${brand.collections.main_settings.title}`, [
      html`<p>
        ${account ? `You are signed in as ${account.firstName} ${account.lastName}.` : 'You order as a guest.'}
      </p>`,
      ...brand.restaurants.map(({ slug, name }) => html`<a href="${site}/menu/${slug}">${name}</a><br />`),
    ]);

  app.get('/', (c) => c.html(restaurants()));
  // Only the token's part before the first dot is looked up, so "abc.def" is searched as "abc". If
  // nothing is found, the page greets a guest.
  app.get('/login/:vendor/:token', (c) =>
    c.html(restaurants(loyalty.findID(c.req.param('token').split('.')[0])?.account)),
  );
  app.get('/menu/:slug', (c) => {
    const restaurant = brand.restaurants.find(({ slug }) => slug === c.req.param('slug'));
    const dishes = brand.menu.flatMap(({ products }) => products);
    return c.html(
      page(
        restaurant?.name ?? 'Menu',
        dishes.map(({ name }) => html`${name}<br />`),
      ),
    );
  });

  return app;
}
