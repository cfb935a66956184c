/*
 * Serves a member's messages and invited friends, and answers the requests for passes in the
 * phone's wallet. The messages are the same for all cards, and what differs by card lies in two
 * collections in memory: which messages were deleted, and who was invited. Members who have been
 * around for more than a day start with messages and a few referrals, others with none.
 */
import type { PaytronixMessage, PaytronixReferral } from '@app/integrations/paytronix/paytronix-records';
import { type Context, Hono } from 'hono';
import { readBody } from '../../read-body';
import { day } from '../../shop/opening-hours';
import type { Shop } from '../../shop/shop';
import { unlessEmpty } from '../unless-empty';

/** Messages, invited friends, and the loyalty card in the phone's wallet. */
export function messages(shop: Shop): Hono {
  const app = new Hono();
  // Made once for all requests, so the ages of the messages count from the moment when the routes
  // are built.
  const texts = textsOf(shop);
  // Holds the card number and the message code with a space between them. The texts are shared, so
  // deleting one only hides it for this card.
  const deleted = new Set<string>();
  const friends = new Map<string, PaytronixReferral[]>();
  const cardOf = (c: Context) => c.req.query('printedCardNumber') ?? '';
  // A list that was saved for the card replaces the ready-made referrals, which otherwise go to
  // old friends only.
  const friendsOf = (card: string) => friends.get(card) ?? (isOldFriend(shop, card) ? oldReferrals : []);

  app.get('/message/myMessagesByPrintedCardNumber.json', (c) => {
    const sent = isOldFriend(shop, cardOf(c)) ? texts : [];
    const left = sent.filter(({ code }) => !deleted.has(`${cardOf(c)} ${code}`));
    return c.json({ messages: unlessEmpty(left) });
  });

  app.delete('/message/deleteMessageByPrintedCardNumber.json', (c) => {
    deleted.add(`${cardOf(c)} ${c.req.query('messageCode')}`);
    return c.json({ result: 'success' });
  });

  app.get('/guest/referralsByPrintedCardNumber.json', (c) =>
    c.json({ userReferrals: unlessEmpty(friendsOf(cardOf(c))) }),
  );

  app.post('/guest/addReferralsByPrintedCardNumber.json', async (c) => {
    const { printedCardNumber: card, emails } = await readBody<{
      printedCardNumber: string;
      emails: string[];
    }>(c);
    // The status is settled at the time of the invitation and doesn't change if the friend signs
    // up later.
    const invited = emails.map((email) => ({
      email,
      status: shop.accountByEmail(email) ? 'ENROLLED' : 'INVITATION_SENT',
      reward: null,
    }));
    // Starts from friendsOf, so that the first invitation keeps the ready-made referrals: three of
    // them and one new address make four. The new list is a copy, because oldReferrals is shared
    // by all cards. An address that is invited twice is listed twice.
    friends.set(card, [...friendsOf(card), ...invited]);
    return c.json({ result: 'success', userReferrals: friends.get(card) });
  });

  // The pass needs a full address, so the origin is taken from the request.
  app.get('/applepassbook/passbookUrl.json', (c) =>
    c.json({ url: `${new URL(c.req.url).origin}/pass.pkpass` }),
  );
  app.post('/googlewallet/generateSaveToAndroidPayJWT.json', (c) =>
    c.json({ jwt: 'sample-pass', theme: 'dark', size: 'large' }),
  );
  app.post('/googlewallet/saveAndroidPayObjectToLoyaltyAccount.json', (c) => c.json({}));

  return app;
}

const oldReferrals: PaytronixReferral[] = [
  { email: 'bo@example.com', status: 'INVITATION_SENT', reward: null },
  { email: 'cleo@example.com', status: 'ENROLLED', reward: null },
  { email: 'dario@example.com', status: 'REWARD_EARNED', reward: '50 points' },
];

/** The program writes to members who have been in it for a day. */
function isOldFriend(shop: Shop, card: string): boolean {
  // One entry older than a day is enough. An unknown card gives undefined, which becomes false.
  return !!shop.loyalty.findCard(card)?.entries.some(({ at }) => at < Date.now() - day);
}

function textsOf({ brand }: Shop): PaytronixMessage[] {
  // Two messages name a product, so the menu must have at least two.
  const [first, second] = brand.menu.flatMap(({ products }) => products);
  // Without a picture the link stays an empty text instead of a path to a file without a name.
  // With the picture 'pie' it ends in /files/pie.svg.
  const text = (code: string, daysAgo: number, message: string, senderName: string | null, picture = '') => ({
    code,
    date: new Date(Date.now() - daysAgo * day).toISOString(),
    message,
    senderName,
    pullImageLink: picture && `/api/${brand.projectKey}/files/${picture}.svg`,
  });
  // Listed from the newest to the oldest, and sent in this order.
  return [
    text('new', 0, `${first.name} is back. Come hungry!`, 'Our kitchen', first.picture),
    text('tuesday', 3, 'On Tuesdays, tacos are on sale: type TACOTUESDAY at the checkout.', null),
    text('terms', 20, longText, `The people who look after your points at ${brand.name}`),
    text('salt', 45, `We asked for less salt & got it: ${second.name} <b>tastes</b> better than ever.`, null),
    text('welcome', 90, 'Welcome! Your first reward is waiting for you.', 'Our kitchen'),
  ];
}

/**
 * Four paragraphs with an empty line between them, sent as one text. The constant may stand below
 * textsOf, because that function reads it only when it is called, after the module has loaded.
 */
const longText = [
  'Your points now last for two years instead of one. You don’t have to do anything: points that you have already earned got another year, too.',
  'Rewards still expire thirty days after you get them. We write to you a week before, so that none of them is wasted.',
  'Why the change? Many of you told us that you save for the big ones, and that a year is short if you only come by on birthdays. You were right.',
  'If you have a question about your account, ask anybody at the counter, or answer the last receipt that we mailed to you.',
].join('\n\n');
