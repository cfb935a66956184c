/*
 * Shows the brand's loyalty scheme and puts rewards into a basket or takes them out. A request for
 * rewards succeeds as a whole or leaves the basket as it was.
 */
import { Hono } from 'hono';
import { Refusal } from '../../shop/refusal';
import type { Shop } from '../../shop/shop';
import { basketChanger } from './basket-route';

export function basketRewards(shop: Shop): Hono {
  const app = new Hono();
  const { rewards } = shop.brand;
  const change = basketChanger(shop);

  app.get('/:id/loyaltyschemes', (c) =>
    c.json({ schemes: rewards.length ? [{ name: shop.brand.name, multiplerewardsenabled: true }] : [] }),
  );

  app.put(
    '/:id/loyaltyrewards/byref',
    change<{ membershipid: number; references: string[] }>((basket, { membershipid, references }) => {
      const member = shop.loyalty.findCard(membershipid);
      const held = rewards.filter(({ id }) => !member || shop.loyalty.countOf(member, id) > 0);
      // References are compared as strings, so 12 and "12" match. One that isn't found becomes
      // undefined, which refuses the request.
      const asked = references.map((reference) => held.find(({ id }) => String(id) === String(reference)));
      if (!asked.every((reward) => !!reward)) {
        throw new Refusal('This reward is not yours any more.');
      }
      // The set drops a reward that is already applied. This works by identity, as the objects
      // come from the brand's own list.
      basket.rewards = [...new Set([...basket.rewards, ...asked])];
    }),
  );

  app.delete(
    '/:id/loyaltyrewards/:reward',
    change((basket, _, c) => {
      basket.rewards = basket.rewards.filter(({ id }) => id !== Number(c.req.param('reward')));
    }),
  );

  return app;
}
