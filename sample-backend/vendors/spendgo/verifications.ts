/*
 * Keeps the addresses that still have to be confirmed: `sendLink` adds one and puts a mail in the
 * shop's mailbox, and opening the link's page removes it. The set lives in memory only.
 */
import { Hono } from 'hono';
import { html } from 'hono/html';
import { plainPage } from '../../mailbox';
import type { Shop } from '../../shop/shop';

/** Addresses whose owners have yet to open the link in an e-mail. */
export class Verifications {
  private readonly waiting = new Set<string>();

  constructor(private readonly shop: Shop) {}

  isWaiting(email: string): boolean {
    return this.waiting.has(email);
  }

  sendLink(email: string, path: string): void {
    this.waiting.add(email);
    // The newest mail comes first.
    this.shop.mails.unshift({ to: email, subject: 'Confirm your e-mail address', link: `${path}/${email}` });
  }

  pages(): Hono {
    return new Hono().get('/:email', (c) => {
      this.waiting.delete(c.req.param('email'));
      return c.html(plainPage('Thank you', html`<a href="/user/login">Sign in</a>`));
    });
  }
}
