/*
 * Serves a member's points, held rewards and activity, and exchanges points for rewards on the
 * way. The points route and the rewards route both run exchangePoints before they read anything,
 * so either may be called first. The activity route only reads the history and exchanges nothing.
 */
import type {
  PersonicaActivity,
  PersonicaOffer,
  PersonicaPoints,
} from '@app/integrations/personica/personica-records';
import { Hono } from 'hono';
import type { LoyaltyEntry, LoyaltyMember } from '../../shop/loyalty';
import { day } from '../../shop/opening-hours';
import type { Shop } from '../../shop/shop';
import { nullIfEmpty } from '../unless-empty';
import { memberOf } from './member-of';

/**
 * The Record type makes the compiler demand a row for any new kind of entry.
 */
const kinds: Record<LoyaltyEntry['kind'], [type: string, title: string]> = {
  joined: ['Welcome', 'You joined us'],
  ordered: ['Purchase', 'Your order'],
  receipt: ['Receipt', 'Your visit'],
  'bought a reward': ['Reward', 'A reward for your points'],
  'redeemed at the till': ['Redemption', 'A reward at the register'],
};

/** Points, rewards and activity. Enough points turn into a reward by themselves. */
export function loyalty(shop: Shop): Hono {
  const app = new Hono();
  const { brand, loyalty } = shop;
  const { loyalty_points_threshold } = brand.collections.main_settings;
  const threshold = Number(loyalty_points_threshold);

  app.get('/mobile/getPointRewardInfo/:member', (c) => {
    const member = memberOf(shop, c);
    exchangePoints(member);
    const points = loyalty.pointsOf(member);
    // With a threshold of 250 and 180 points left after the exchange, 70 are still to go.
    return c.json({ earnedPoints: points, pointsToNextReward: threshold - points } satisfies PersonicaPoints);
  });

  app.get('/mobile/getBasicOfferRewardInfo/:member', (c) => {
    const member = memberOf(shop, c);
    exchangePoints(member);
    // The list goes by reward, not by piece: a reward that is held twice appears once, with one
    // coupon code.
    const rewardList = brand.rewards
      .filter(({ id }) => loyalty.countOf(member, id) > 0)
      .map(({ id, name, description }): PersonicaOffer => ({
        offerId: id,
        offerPublicName: name,
        offerPublicDescription: description,
        couponCode: loyalty.codeOf(member, id),
        offerExpirationDate: new Date(Date.now() + 30 * day).toISOString(),
        onlineinStore: '1',
      }));
    return c.json({ rewardList: nullIfEmpty(rewardList) });
  });

  app.post('/loyalty/getActivity', (c) =>
    c.json({
      loyaltyActivityList: loyalty.historyOf(memberOf(shop, c)).map((entry): PersonicaActivity => {
        const [type, publicDescription] = kinds[entry.kind];
        // A negative count marks the reward that was spent. For a reward that the entry does not
        // mention, undefined < 0 is false.
        const spent = brand.rewards.find(({ id }) => entry.rewards[id] < 0);
        return {
          type,
          publicDescription,
          desc: spent?.name ?? (entry.points ? `${entry.points} points` : ''),
          pointsEarned: entry.points,
          offerDiscount: (spent?.cents ?? 0) / 100,
          eventDate: new Date(entry.at).toISOString(),
          offerId: spent?.id ?? null,
        };
      }),
    }),
  );

  function exchangePoints(member: LoyaltyMember): void {
    // The brand may not have said how many are enough.
    if (!threshold) return;
    const reward = brand.rewards.at(-1)!;
    // The price is the threshold, not the reward's own points: 250 points at a threshold of 100
    // buy two and leave 50. The loop ends only because buy takes the points off. A brand with a
    // threshold needs at least one reward.
    while (loyalty.pointsOf(member) >= threshold) loyalty.buy(member, reward.id, threshold);
  }

  return app;
}
