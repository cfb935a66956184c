/*
 * Serves the member routes of Spendgo: look-up, opening an account, reading and changing a
 * profile, and the points balance. Accounts live in the shop, while what only a loyalty member has
 * sits in `details` on the member. Look-up and opening an account go by the e-mail address in the
 * body; the other routes ask `tokens.memberOf` who is calling, which throws if the session has run
 * out. Refusals thrown here become answers in the error handler of spendgo.ts.
 */
import type {
  SpendgoAccountStatus,
  SpendgoBalance,
  SpendgoMember,
  SpendgoMemberStatus,
  SpendgoNewMember,
  SpendgoProfileChange,
} from '@app/integrations/spendgo/spendgo-records';
import { Hono } from 'hono';
import { readBody } from '../../read-body';
import { registerLookalike } from '../../shop/demo-members';
import type { LoyaltyMember } from '../../shop/loyalty';
import { day } from '../../shop/opening-hours';
import { Refusal } from '../../shop/refusal';
import type { Shop } from '../../shop/shop';
import { members as triggers } from '../../shop/triggers';
import type { Tokens } from './tokens';
import type { Verifications } from './verifications';

export function members(shop: Shop, tokens: Tokens, verifications: Verifications): Hono {
  const app = new Hono();
  const { loyalty, brand } = shop;

  app.post('/lookup', async (c) => {
    const { email } = await readBody<{ email: string }>(c);
    // Has to come before `statusOf`, which looks for the address among the shop's accounts.
    registerLookalike(shop, email);
    return c.json({ status: statusOf(email) });
  });

  app.post('/add', async (c) => {
    const { email, first_name, last_name, phone, password, ...details } = await readBody<SpendgoNewMember>(c);
    if (email === triggers.refused) throw new Refusal('We can not open an account for you.');
    if (shop.accountByEmail(email))
      throw new Refusal('There is already an account with this e-mail address.');
    const account = shop.register({ email, firstName: first_name, lastName: last_name, phone, password });
    const member = loyalty.of(account);
    // Whatever the request holds beyond the five named fields is kept here, and `toSpendgoMember`
    // hands it out again.
    Object.assign(member.details, details);
    const isUnverified = email === triggers.unverified;
    // The link is this request's own path plus the address, so it leads to the pages that
    // spendgo.ts mounts at `/add`.
    if (isUnverified) verifications.sendLink(email, c.req.path);
    const status = (isUnverified ? 'WaitingEmailVerification' : 'Active') as SpendgoAccountStatus;
    return c.json({ status, id: member.id });
  });

  app.post('/get', (c) => c.json(toSpendgoMember(tokens.memberOf(c))));

  app.post('/update', async (c) => {
    const { account, details } = tokens.memberOf(c);
    const { email = '', first_name, last_name, phone, ...wishes } = await readBody<SpendgoProfileChange>(c);
    const owner = shop.accountByEmail(email);
    // Sending one's own unchanged address is fine; only somebody else's is refused.
    if (owner && owner !== account)
      throw new Refusal('There is already an account with this e-mail address.');
    if (!owner) shop.changeEmail(account, email);
    Object.assign(account, { firstName: first_name, lastName: last_name, phone });
    Object.assign(details, wishes);
    return c.json({});
  });

  app.post('/balance', (c) => {
    const member = tokens.memberOf(c);
    // The expiry is counted from the moment of the request, so it moves on with each call. Rewards
    // of which the member has none are left out.
    const balance: SpendgoBalance = {
      quantity: loyalty.pointsOf(member),
      units: 'Points',
      spend_threshold: 0,
      rewards: brand.rewards
        .map(({ id, name, points }) => ({
          quantity: loyalty.countOf(member, id),
          offer: 'Reward',
          label: name,
          next_expires_at: new Date(Date.now() + 30 * day).toISOString(),
          points,
        }))
        .filter(({ quantity }) => quantity > 0),
    };
    return c.json(balance);
  });

  function statusOf(email: string): SpendgoMemberStatus {
    if (!shop.accountByEmail(email)) return 'NotFound' as SpendgoMemberStatus;
    const isWaiting = verifications.isWaiting(email);
    return (isWaiting ? 'WaitingForEmailValidation' : 'Activated') as SpendgoMemberStatus;
  }

  return app;
}

function toSpendgoMember({ id, account, details }: LoyaltyMember): SpendgoMember {
  const { email, firstName, lastName, phone } = account;
  // The order matters: `details` may override the two opt-ins, but not the id or the fields of the
  // account, which come after it.
  return {
    email_opt_in: false,
    sms_opt_in: false,
    ...details,
    spendgo_id: id,
    email,
    first_name: firstName,
    last_name: lastName,
    phone,
  };
}
