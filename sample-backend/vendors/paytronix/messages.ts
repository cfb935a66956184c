import { type Context, Hono } from 'hono';
import { readBody } from '../../read-body';
import type { Shop } from '../../shop/shop';

const texts = [
  { code: 'welcome', message: 'Welcome! Your first reward is waiting for you.', senderName: 'Our kitchen' },
  {
    code: 'tuesday',
    message: 'On Tuesdays, tacos are on sale: type TACOTUESDAY at the checkout.',
    senderName: null,
  },
];

/** Messages, invited friends, and the loyalty card in the phone's wallet. */
export function messages(shop: Shop): Hono {
  const app = new Hono();
  const date = new Date().toISOString();
  const deleted = new Set<string>();
  const friends = new Map<string, { email: string; status: string; reward: null }[]>();
  const cardOf = (c: Context) => c.req.query('printedCardNumber') ?? '';

  app.get('/message/myMessagesByPrintedCardNumber.json', (c) =>
    c.json({
      messages: texts
        .filter(({ code }) => !deleted.has(`${cardOf(c)} ${code}`))
        .map((text) => ({ ...text, date, pullImageLink: '' })),
    }),
  );

  app.delete('/message/deleteMessageByPrintedCardNumber.json', (c) => {
    deleted.add(`${cardOf(c)} ${c.req.query('messageCode')}`);
    return c.json({ result: 'success' });
  });

  app.get('/guest/referralsByPrintedCardNumber.json', (c) =>
    c.json({ userReferrals: friends.get(cardOf(c)) ?? [] }),
  );

  app.post('/guest/addReferralsByPrintedCardNumber.json', async (c) => {
    const { printedCardNumber: card, emails } = await readBody<{
      printedCardNumber: string;
      emails: string[];
    }>(c);
    const invited = emails.map((email) => ({
      email,
      status: shop.accountByEmail(email) ? 'ENROLLED' : 'INVITATION_SENT',
      reward: null,
    }));
    friends.set(card, [...(friends.get(card) ?? []), ...invited]);
    return c.json({ result: 'success', userReferrals: friends.get(card) });
  });

  app.get('/applepassbook/passbookUrl.json', (c) =>
    c.json({ url: `${new URL(c.req.url).origin}/pass.pkpass` }),
  );
  app.post('/googlewallet/generateSaveToAndroidPayJWT.json', (c) =>
    c.json({ jwt: 'sample-pass', theme: 'dark', size: 'large' }),
  );
  app.post('/googlewallet/saveAndroidPayObjectToLoyaltyAccount.json', (c) => c.json({}));

  return app;
}
