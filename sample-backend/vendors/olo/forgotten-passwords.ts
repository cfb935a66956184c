import { Hono } from 'hono';
import { html } from 'hono/html';
import { plainPage } from '../../mailbox';
import { readBody } from '../../read-body';
import type { Account } from '../../shop/account';
import { registerLookalike } from '../../shop/demo-members';
import type { Shop } from '../../shop/shop';

/** Olo sends members who forgot their password an e-mail, and lets them choose a new one on its own page. */
export function forgottenPasswords(shop: Shop): Hono {
  const app = new Hono();
  const accounts = new Map<string, Account>();

  // Answers the same for unknown addresses, so that nobody can find out who has an account.
  app.post('/', async (c) => {
    const { emailaddress } = await readBody<{ emailaddress: string }>(c);
    registerLookalike(shop, emailaddress);
    const account = shop.accountByEmail(emailaddress);
    if (account) {
      const code = crypto.randomUUID();
      accounts.set(code, account);
      shop.mails.unshift({
        to: account.email,
        subject: 'Choose a new password',
        link: `${c.req.path}/${code}`,
      });
    }
    return c.json({});
  });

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
    const account = accounts.get(c.req.param('code'));
    const { password } = await c.req.parseBody<{ password: string }>();
    if (!account || !password) return c.html(plainPage('This link has been used already', ''), 400);
    account.password = password;
    accounts.delete(c.req.param('code'));
    return c.html(plainPage('Your new password is saved', html`<a href="/user/login">Sign in</a>`));
  });

  return app;
}
