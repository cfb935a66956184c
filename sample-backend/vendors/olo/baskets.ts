import { Hono } from 'hono';
import type { Handoff } from '../../brand';
import { type BasketAddress, newBasket } from './basket';
import { basketChanger, readBody } from './basket-route';
import { findCoupon } from './coupon';
import { deliveryProblem } from './delivery';
import { toOloBasket } from './olo-basket';
import { OloError } from './olo-error';
import { toCents } from './olo-money';
import { answerQuestion } from './questions';
import { checkTimeWanted } from './ready-time';
import { reorder } from './reorder';
import type { Shop } from './shop';
import { transfer } from './transfer';
import { members } from './triggers';

/** From the first to the last basket, all but its products, rewards and payment. */
export function baskets(shop: Shop): Hono {
  const app = new Hono();
  const change = basketChanger(shop);

  app.post('/create', async (c) => {
    const { vendorid, authtoken } = await readBody<{ vendorid: number; authtoken?: string }>(c);
    if (authtoken) {
      if (shop.account(authtoken).email === members.expired) {
        shop.signOut(authtoken);
      }
      shop.account(authtoken);
    }
    return c.json(toOloBasket(shop.keep(newBasket(shop.brand, shop.restaurant(vendorid)))));
  });

  app.post('/createfromorder', async (c) => {
    shop.account(c.req.query('authtoken'));
    const { id, ignoreunavailableproducts } = await readBody<{
      id: string;
      ignoreunavailableproducts: boolean;
    }>(c);
    const { basket } = shop.order(id);
    return c.json(toOloBasket(shop.keep(reorder(basket, ignoreunavailableproducts))));
  });

  app.get('/:id', (c) => c.json(toOloBasket(shop.basket(c.req.param('id')))));

  // A restaurant that lacks the handoff refuses it at the checkout: the basket may be about to move.
  app.put(
    '/:id/deliverymode',
    change<{ deliverymode: Handoff }>((basket, { deliverymode }) => {
      basket.handoff = deliverymode;
    }),
  );

  for (const handoff of ['delivery', 'dispatch'] as const) {
    app.put(
      `/:id/${handoff}address`,
      change<BasketAddress>((basket, address) => {
        const problem = deliveryProblem(basket.restaurant, handoff, address);
        if (problem) {
          throw new OloError(problem);
        }
        Object.assign(basket, { address, handoff });
      }),
    );
  }

  app.put(
    '/:id/timewanted',
    change<TimeWanted>((basket, time) => {
      const timeWanted = time.ismanualfire
        ? 'manualfire'
        : Date.UTC(time.year, time.month - 1, time.day, time.hour, time.minute);
      checkTimeWanted({ ...basket, timeWanted });
      basket.timeWanted = timeWanted;
    }),
  );

  app.delete(
    '/:id/timewanted',
    change((basket) => {
      checkTimeWanted({ ...basket, timeWanted: 'asap' });
      basket.timeWanted = 'asap';
    }),
  );

  app.put(
    '/:id/tip',
    change<{ amount: number }>((basket, { amount }) => {
      if (!(amount >= 0)) {
        throw new OloError('Please check your tip.');
      }
      basket.tipCents = toCents(amount);
    }),
  );

  app.put(
    '/:id/coupon',
    change<{ couponcode: string }>((basket, { couponcode }) => {
      basket.coupon = findCoupon(basket, couponcode);
    }),
  );

  app.delete(
    '/:id/coupon',
    change((basket) => {
      basket.coupon = null;
    }),
  );

  app.put(
    '/:id/donations',
    change<{ id: number; amount: number }>((basket, { id, amount }) => {
      if (shop.brand.donation?.id !== Number(id)) {
        throw new OloError("We don't collect this donation any more.");
      }
      basket.donationCents = toCents(amount);
    }),
  );

  app.put(
    '/:id/customfields',
    change<{ id: number; value: string }>((basket, { id, value }) => answerQuestion(basket, id, value)),
  );

  // The restaurant reads these; the guest sees nothing of them.
  app.put(
    '/:id/onpremisedetails',
    change(() => {}),
  );
  app.put(
    '/:id/referrals',
    change(() => {}),
  );

  app.post('/:id/transfer', async (c) => {
    const { vendorid } = await readBody<{ vendorid: number }>(c);
    const old = shop.basket(c.req.param('id'));
    const { basket, notTransferred } = transfer(old, shop.restaurant(vendorid));
    shop.keep(basket);
    const group = shop.groupOf(old);
    if (group) {
      group.basket = basket;
    }
    return c.json({ basket: toOloBasket(basket), itemsnottransferred: notTransferred });
  });

  return app;
}

type TimeWanted =
  | { ismanualfire: true }
  | { ismanualfire: false; year: number; month: number; day: number; hour: number; minute: number };
