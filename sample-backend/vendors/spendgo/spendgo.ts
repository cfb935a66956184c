import { Hono } from 'hono';
import { readBody } from '../../read-body';
import { registerLookalike } from '../../shop/demo-members';
import { Refusal } from '../../shop/refusal';
import type { Shop } from '../../shop/shop';
import { NewPasswords } from '../new-passwords';
import { members } from './members';
import { scrambledAnswers } from './scrambling';
import { signIn } from './sign-in';
import { Tokens } from './tokens';
import { Verifications } from './verifications';

export function spendgo(shop: Shop): Hono {
  const app = new Hono();
  app.onError((error) => {
    // Only refusals are meant for the guest. Any other error is thrown on.
    if (!(error instanceof Refusal)) throw error;
    const { message, reason } = error;
    return Response.json({ message }, { status: reason === 'signed out' ? 401 : 400 });
  });

  // Pages for people, to which the links in e-mails lead. All other answers are scrambled.
  const passwords = new NewPasswords(shop);
  const verifications = new Verifications(shop);
  app.route('/forgotPassword', passwords.pages());
  app.route('/add', verifications.pages());

  // Hono runs handlers in the order in which they were added. The pages above answer before this
  // is reached, and routes added below it are scrambled.
  app.use(scrambledAnswers);
  const tokens = new Tokens(shop);
  app.route('/', signIn(shop, tokens));
  app.route('/', members(shop, tokens, verifications));
  app.post('/forgotPassword', async (c) => {
    const { email } = await readBody<{ email: string }>(c);
    registerLookalike(shop, email);
    const account = shop.accountByEmail(email);
    if (!account) throw new Refusal('Nobody has this e-mail address.');
    passwords.sendLink(account, c.req.path);
    return c.json({});
  });
  return app;
}
