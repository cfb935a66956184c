/*
 * Lets a member start a group order, change it and invite others, and shows it to the guests.
 * Times are converted from Olo's format here, before the shop's own functions get them. Starting
 * or changing a group takes the owner's token from the query, while guests can read it by naming a
 * basket.
 */
import { Hono } from 'hono';
import { readBody } from '../../read-body';
import { changeGroupOrder, newGroupOrder } from '../../shop/group-order';
import { Refusal } from '../../shop/refusal';
import type { Shop } from '../../shop/shop';
import { toOloGroupOrder } from './olo-group-order';
import { fromOloTime } from './olo-time';

export function groupOrders(shop: Shop): Hono {
  const app = new Hono();

  app.put('/', async (c) => {
    const owner = shop.account(c.req.query('authtoken'));
    const { basketid, deadline, note } = await readBody<{ basketid: string; deadline: string; note: string }>(
      c,
    );
    return c.json(
      toOloGroupOrder(
        shop.keepGroup(newGroupOrder(owner, shop.basket(basketid), fromOloTime(deadline), note)),
      ),
    );
  });

  app.post('/', async (c) => {
    const { grouporderid, deadline, note } = await readBody<{
      grouporderid: string;
      deadline: string;
      note: string;
    }>(c);
    const group = shop.group(grouporderid);
    // This compares objects, not ids, so it relies on the shop giving the same account object for
    // a member each time.
    if (group.owner !== shop.account(c.req.query('authtoken'))) {
      throw new Refusal('Only its owner can change a group order.');
    }
    changeGroupOrder(group, fromOloTime(deadline), note);
    return c.json(toOloGroupOrder(group));
  });

  app.post('/:id/invite', (c) => {
    // The group is looked up but not used, and the answer is empty.
    shop.group(c.req.param('id'));
    return c.json({});
  });

  // Guests name the basket from their invitation. The owner can send the token instead.
  app.get('/:id', (c) => {
    const { basket, authtoken } = c.req.query();
    if (basket) {
      // Neither this lookup nor the one below has its result used; the answer is built from the
      // group in the path.
      shop.basket(basket);
    } else {
      shop.account(authtoken);
    }
    return c.json(toOloGroupOrder(shop.group(c.req.param('id'))));
  });

  return app;
}
