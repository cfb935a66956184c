/*
 * Lets members replace their password through a link. `sendLink` puts a random code into a mail
 * and remembers the account under it, and `pages` shows the form and saves what it sends. Both
 * share `accounts`, so a link only works with the pages of the same instance.
 */
import { Hono } from 'hono';
import { html } from 'hono/html';
import { plainPage } from '../mailbox';
import type { Account } from '../shop/account';
import type { Shop } from '../shop/shop';

/** The vendor's own page, on which members choose a new password. They get there by a link in an e-mail. */
export class NewPasswords {
  private readonly accounts = new Map<string, Account>();

  constructor(private readonly shop: Shop) {}

  /** `path` is where the pages are. */
  sendLink(account: Account, path: string): void {
    const code = crypto.randomUUID();
    this.accounts.set(code, account);
    this.shop.mails.unshift({
      to: account.email,
      subject: 'Choose a new password',
      link: `${path}/${code}`,
    });
  }

  pages(): Hono {
    const app = new Hono();

    // The form has no `action`, so the browser posts it to the same address, and the code reaches
    // the handler below.
    app.get('/:code', (c) =>
      c.html(
        plainPage(
          'Choose a new password',
          html`<form method="post">
            <input
              name="password"
              type="password"
              autocomplete="new-password"
              aria-label="New password"
              required
            />
            <button>Save</button>
          </form>`,
        ),
      ),
    );

    app.post('/:code', async (c) => {
      const account = this.accounts.get(c.req.param('code'));
      const { password } = await c.req.parseBody<{ password: string }>();
      if (!account || !password) return c.html(plainPage('This link has been used already', ''), 400);
      account.password = password;
      // The code is given up only after the password has been set, so sending an empty one doesn't
      // use up the link.
      this.accounts.delete(c.req.param('code'));
      return c.html(plainPage('Your new password is saved', html`<a href="/user/login">Sign in</a>`));
    });

    return app;
  }
}
