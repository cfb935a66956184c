/*
 * Renders the shop's mails as a plain page and exports the frame for such pages. The list is read
 * from `shop.mails` at each request, in the order it has there, so a reload shows new mail.
 */
import { Hono } from 'hono';
import { html } from 'hono/html';
import type { Shop } from './shop/shop';

/** Shows the e-mails that members would get, the latest first. Nothing leaves your machine. */
export function mailbox(shop: Shop): Hono {
  const app = new Hono();
  app.get('/', (c) => {
    const mails = shop.mails.map(
      ({ to, subject, link }) => html`<p>To ${to}: <a href="${link}">${subject}</a></p>`,
    );
    return c.html(plainPage('Mail', mails.length ? mails : html`<p>No mail yet.</p>`));
  });
  return app;
}

/**
 * `html` escapes plain strings, so `content` with markup must itself come from `html`.
 */
export function plainPage(title: string, content: unknown) {
  return html`<!doctype html>
    <html lang="en">
      <meta name="viewport" content="width=device-width" />
      <link rel="icon" href="data:," />
      <title>${title}</title>
      <body style="max-width: 400px; margin: 24px auto; padding: 0 16px; font: 20px system-ui">
        <h1>${title}</h1>
        ${content}
      </body>
    </html>`;
}
