/*
 * Shows a member's profile, balances and history, and credits the points of a receipt. Members are
 * found by their access token through memberOf or by their card number, and both ways of asking
 * for the profile end in toGuest. Points and rewards come from the shop's loyalty program, and the
 * functions at the end bring its records into Paytronix's form. Only the visit code changes
 * anything.
 */
import type {
  PaytronixAccount,
  PaytronixGuest,
  PaytronixTransaction,
} from '@app/integrations/paytronix/paytronix-records';
import { Hono } from 'hono';
import { readBody } from '../../read-body';
import type { LoyaltyEntry, LoyaltyMember } from '../../shop/loyalty';
import { day } from '../../shop/opening-hours';
import { Refusal } from '../../shop/refusal';
import type { Shop } from '../../shop/shop';
import { members as triggers } from '../../shop/triggers';
import { unlessEmpty } from '../unless-empty';
import { lifetimeWallet, pointsWallet, toPointBalance, toRewardBalance } from './wallets';

/** The members' data and balances. */
export function members(shop: Shop): Hono {
  const app = new Hono();
  const { loyalty, brand } = shop;
  // Goes from the token to the account and from there to the loyalty member, so a token that
  // shop.account refuses never reaches the program.
  const memberOf = (token: string | undefined) => loyalty.of(shop.account(token));

  app.get('/guest/userInformation.json', (c) => {
    const member = memberOf(c.req.query('access_token'));
    // The token alone isn't enough: the name in the request must be the address of its account.
    // The reason 'signed out' makes the error handler answer with status 401.
    if (member.account.email !== c.req.query('username')) {
      throw new Refusal('This token belongs to another member.', 'signed out');
    }
    return c.json(toGuest(member));
  });

  app.get('/guest/userInformationByPrintedCardNumber.json', (c) => {
    const member = loyalty.findCard(c.req.query('printedCardNumber'));
    if (!member) throw new Refusal('Nobody has this card.', 'signed out');
    return c.json(toGuest(member));
  });

  app.get('/guest/accountInformationById.json', (c) => {
    const member = memberOf(c.req.query('access_token'));
    const { favoriteStore, externalIntegration } = member.details;
    const lifetime = loyalty.lifetimePointsOf(member);
    // A brand without a configuration has no tiers, which leads to an empty label and the code 0.
    const tiers = brand.collections.paytronix_configuration[0]?.loyalty_tiers ?? [];
    // With thresholds of 0, 500 and 1000 and 700 lifetime points, two tiers are reached: the label
    // is that of the second and the code is 2. The tiers must be listed in rising order, because
    // the last one reached gives the label.
    const reached = tiers.filter(({ threshold }) => Number(threshold) <= lifetime);
    const account: PaytronixAccount = {
      username: member.account.email,
      fields:
        favoriteStore || externalIntegration
          ? {
              favoriteStore: favoriteStore as { code: string } | undefined,
              externalAccounts: unlessEmpty(
                [externalIntegration]
                  .filter(Boolean)
                  .map((identifier) => ({ integration: { identifier: String(identifier) } })),
              ),
            }
          : undefined,
      pointBalances: [
        toPointBalance(pointsWallet, 'Points', loyalty.pointsOf(member)),
        toPointBalance(lifetimeWallet, 'Lifetime Points', lifetime),
      ],
      rewardBalances: brand.rewards
        .map((reward) => {
          const count = loyalty.countOf(member, reward.id);
          // One piece of each reward in hand is shown as expiring, but only for the address that
          // is set aside for this case. Rewards with a balance of 0 are dropped further down.
          const isExpiring = count > 0 && member.account.email === triggers.expiring;
          return toRewardBalance(reward, count, isExpiring ? 1 : 0);
        })
        .filter(({ balance }) => Number(balance) > 0),
      memberRewardBalances: null,
      storedValueBalance: { balance: (shop.giftCards.balanceCents(member.cardNumber, '') / 100).toFixed(2) },
      tierLabel: reached.at(-1)?.label ?? '',
      tierCode: reached.length,
    };
    return c.json(account);
  });

  app.get('/guest/transactionHistoryByAccount.json', (c) => {
    const member = memberOf(c.req.query('access_token'));
    // The birthday entries fall between the real ones, so the whole list is sorted, newest first.
    // Comparing the times as text works because they all have the same format and time zone.
    const transactions = [
      ...loyalty.historyOf(member).map((entry) => toTransaction(kinds[entry.kind], entry)),
      ...birthday(member),
    ].sort((a, b) => b.datetime.localeCompare(a.datetime));
    return c.json({
      transactions: unlessEmpty(transactions),
      walletInfo: [
        { walletCode: pointsWallet, name: 'Points' },
        ...brand.rewards.map(({ id, name }) => ({ walletCode: id, name })),
      ],
    });
  });

  app.post('/guest/applyVisitCode.json', async (c) => {
    const { printedCardNumber, code } = await readBody<{ printedCardNumber: string; code: string }>(c);
    const member = loyalty.findCard(printedCardNumber);
    if (!member) throw new Refusal('Nobody has this card.');
    loyalty.creditReceipt(member, code);
    return c.json({ result: 'success' });
  });

  /** Old friends got a reward for their birthday, and didn't use it in time. */
  function birthday({ entries }: LoyaltyMember): PaytronixTransaction[] {
    // The first entry counts as the day of joining, so a member needs at least one.
    const joinedAt = entries[0].at;
    const [{ id }] = brand.rewards;
    // Sixty days put both entries in the past: whoever joined 60 days ago got the reward 50 days
    // ago and lost it 20 days ago. The two cancel out, so the history still fits the balances,
    // which don't include this reward.
    if (Date.now() - joinedAt < 60 * day) return [];
    return [
      toTransaction('Campaign Adjustment', { at: joinedAt + 10 * day, points: 0, rewards: { [id]: 1 } }),
      toTransaction('Campaign Expiration', { at: joinedAt + 40 * day, points: 0, rewards: { [id]: -1 } }),
    ];
  }

  return app;
}

/**
 * The names that the history shows for the shop's kinds of entries. A new kind needs a line here,
 * or its transactions have no type.
 */
const kinds = {
  joined: 'Enroll',
  ordered: 'Accrual / Redemption',
  receipt: 'Visit Code',
  'bought a reward': 'Reward Purchase',
  'redeemed at the till': 'Redemption',
};

function toTransaction(
  transactionType: string,
  { at, points, rewards }: Pick<LoyaltyEntry, 'at' | 'points' | 'rewards'>,
): PaytronixTransaction {
  // Splits each change by its sign: -100 points become accrued '0' and redeemed '100', and a
  // reward of 1 becomes accrued '1' and redeemed '0'. The points come first and are listed even if
  // they didn't change.
  return {
    transactionType,
    datetime: `${new Date(at).toISOString().slice(0, 19).replace('T', ' ')} +0000`,
    details: [[pointsWallet, points], ...Object.entries(rewards)].map(([walletCode, change]) => ({
      walletCode: Number(walletCode),
      accrued: String(Math.max(Number(change), 0)),
      redeemed: String(Math.max(-Number(change), 0)),
    })),
  };
}

/** Everyone has one account and one card. */
function toGuest({ id, cardNumber, account, details }: LoyaltyMember): PaytronixGuest {
  const { email, firstName, lastName, phone } = account;
  // The details are spread first, so that the account's values win over details of the same name.
  // The numeric ID is the member's ID without its first character, so the rest has to be a number.
  return {
    accountIds: [Number(id.slice(1))],
    primaryCardNumbers: [cardNumber],
    fields: { ...details, email, firstName, lastName, mobilePhone: phone },
  };
}
