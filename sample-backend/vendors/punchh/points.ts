/*
 * Reports balances and history, and makes and takes back codes for the till. The balance route
 * numbers each held reward, and the redemption route works the reward's id out of that number
 * again. Everything lasting is in shop.loyalty; toEvent only puts its entries into the words and
 * fields of the history.
 */
import type { PunchhBalance, PunchhEvent, PunchhRedemption } from '@app/integrations/punchh/punchh-records';
import { Hono } from 'hono';
import { readBody } from '../../read-body';
import { type LoyaltyEntry, tillCodeHours } from '../../shop/loyalty';
import { rewardPicture } from '../../shop/reward-picture';
import type { Shop } from '../../shop/shop';
import { memberOf } from './punchh-member';

/** Balances, the history, and what members redeem in the restaurant. */
export function points(shop: Shop): Hono {
  const app = new Hono();
  const { loyalty, brand } = shop;

  app.get('/checkins/balance', (c) => {
    const member = memberOf(shop, c);
    const balance: PunchhBalance = {
      points_balance: loyalty.pointsOf(member),
      net_balance: loyalty.bankedDollarsOf(member),
      redeemables: brand.rewards.map((reward) => ({
        redeemable_id: reward.id,
        name: reward.name,
        description: reward.description,
        points: reward.points,
        image: `/api${rewardPicture(brand, reward)}`,
      })),
      rewards: brand.rewards.flatMap(({ id }) =>
        // Each held reward has an id of its own.
        Array.from({ length: loyalty.countOf(member, id) }, (_, index) => ({
          id: id * 100 + index,
          redeemable_id: id,
        })),
      ),
    };
    return c.json(balance);
  });

  app.get('/accounts', (c) => c.json(loyalty.historyOf(memberOf(shop, c), true).map(toEvent)));

  app.post('/redemptions', async (c) => {
    const { reward_id, redeemed_points } = await readBody<{ reward_id?: number; redeemed_points?: number }>(
      c,
    );
    const member = memberOf(shop, c);
    // Undoes the ids from the balance: reward 7, held twice, went out as 700 and 701, and both
    // lead back to 7. This holds for up to 100 pieces of a reward, as the next would get 800.
    // Without a reward_id, the request is for dollars.
    const { text } = reward_id
      ? loyalty.redeemAtTill(member, Math.floor(reward_id / 100))
      : loyalty.redeemDollarsAtTill(member, Number(redeemed_points));
    const redemption: PunchhRedemption = { internal_tracking_code: text, expiry_hours: tillCodeHours };
    return c.json(redemption);
  });

  app.delete('/redemptions', async (c) => {
    const body = await readBody<{ authentication_token: string; redemption_code: string }>(c);
    // The body goes along because the token may be in there and not in the query.
    loyalty.returnTillCode(memberOf(shop, c, body), body.redemption_code);
    return c.json({});
  });

  app.post('/checkins/barcode', async (c) => {
    loyalty.creditReceipt(memberOf(shop, c), (await readBody<{ bar_code: string }>(c)).bar_code);
    return c.json({});
  });

  function toEvent({ at, kind, points: change, rewards, tillCode }: LoyaltyEntry): PunchhEvent {
    // Only the first reward of an entry is looked at. If there is none, rewardID and reward are
    // undefined, and the fallbacks below apply.
    const [rewardID] = Object.keys(rewards).map(Number);
    const reward = brand.rewards.find(({ id }) => id === rewardID);
    const date = new Date(at).toISOString();
    if (!tillCode) {
      // An entry that changed no points gets no description, rather than "0 points".
      const description = change ? `${change} points` : '';
      return {
        event_name: names[kind],
        event_value: `+${change} points`,
        title: titles[kind],
        description,
        date,
      };
    }
    // A code stands for dollars or for one item: 5 dollars give ($5.00), and without dollars it is
    // 1 Item.
    const { text, dollars, validUntil } = tillCode;
    return {
      event_name: 'Redemption',
      event_value: dollars ? `($${dollars.toFixed(2)})` : '1 Item',
      title: reward?.name ?? 'Rewards Redeemed',
      description: reward ? `${reward.name}, for the restaurant` : `$${dollars} off in the restaurant`,
      date,
      event_details: {
        redeemable_id: reward?.id ?? null,
        internal_tracking_code: text,
        redemption_message: `Show the code ${text} at the till.`,
        expiring_on: new Date(validUntil).toISOString(),
      },
    };
  }

  return app;
}

/**
 * This table and the next stand below the function that uses them. That works because toEvent runs
 * only on a request, when the module has long been loaded.
 */
const names = {
  joined: 'Welcome',
  ordered: 'Order',
  receipt: 'Receipt',
  'bought a reward': 'Reward',
  'redeemed at the till': 'Redemption',
};

/**
 * The last title can be empty, because toEvent does not use this table for entries with a till
 * code.
 */
const titles = {
  joined: 'You have joined',
  ordered: 'You have ordered',
  receipt: 'You have scanned a receipt',
  'bought a reward': 'You have bought a reward',
  'redeemed at the till': '',
};
