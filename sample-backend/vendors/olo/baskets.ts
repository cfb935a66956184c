/*
 * Creates baskets, from scratch or from an earlier order, and changes their settings: handoff,
 * address, time, tip, coupon, donation and answers. Most changes go through basketChanger, which
 * opens the basket, passes it on with the request's body and answers its new state. Inside such a
 * change, checks come before the assignment, so a refused request leaves the basket as it was.
 * Moving to another restaurant makes a second basket, and a group order has to follow it.
 */
import type { OloDeliveryAddress } from '@app/integrations/olo/olo-basket-records';
import { Hono } from 'hono';
import type { Handoff } from '../../brand';
import { readBody } from '../../read-body';
import { newBasket } from '../../shop/basket';
import { checkHandoff } from '../../shop/check-basket';
import { findCoupon } from '../../shop/coupon';
import { deliveryProblem } from '../../shop/delivery';
import { toCents } from '../../shop/money';
import { checkTimeWanted } from '../../shop/ready-time';
import { Refusal } from '../../shop/refusal';
import { reorder } from '../../shop/reorder';
import type { Shop } from '../../shop/shop';
import { transfer } from '../../shop/transfer';
import { members } from '../../shop/triggers';
import { basketChanger } from './basket-route';
import { fromOloAddress } from './olo-address';
import { toOloBasket } from './olo-basket';
import { answerQuestion } from './questions';

/** All requests for baskets except those about products, rewards and payment. */
export function baskets(shop: Shop): Hono {
  const app = new Hono();
  const change = basketChanger(shop);

  app.post('/create', async (c) => {
    const { vendorid, authtoken } = await readBody<{ vendorid: number; authtoken?: string }>(c);
    if (authtoken) {
      // The expired member's token is signed out first, so the lookup below meets a token that is
      // no longer signed in.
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
    // The earlier order's basket is only the model for a new one, which the shop keeps separately.
    const { basket } = shop.order(id);
    return c.json(toOloBasket(shop.keep(reorder(basket, ignoreunavailableproducts))));
  });

  app.get('/:id', (c) => c.json(toOloBasket(shop.basket(c.req.param('id')))));

  // If the restaurant doesn't offer the handoff, this is only refused at the checkout, since the basket may
  // move to another one before.
  app.put(
    '/:id/deliverymode',
    change<{ deliverymode: Handoff }>((basket, { deliverymode }) => {
      checkHandoff(basket, deliverymode);
      basket.handoff = deliverymode;
    }),
  );

  // This registers two routes, deliveryaddress and dispatchaddress, which differ in the handoff
  // they check and in whether they set it.
  for (const handoff of ['delivery', 'dispatch'] as const) {
    app.put(
      `/:id/${handoff}address`,
      change<OloDeliveryAddress>((basket, body) => {
        checkHandoff(basket, handoff);
        const address = fromOloAddress(body);
        const problem = deliveryProblem(basket.restaurant, handoff, address);
        if (problem) {
          throw new Refusal(problem);
        }
        // A courier's address leaves the handoff as it is.
        Object.assign(basket, { address, ...(handoff === 'delivery' && { handoff }) });
      }),
    );
  }

  app.put(
    '/:id/timewanted',
    change<TimeWanted>((basket, time) => {
      // Date.UTC counts months from 0, so May arrives as 5 and is passed as 4. The restaurant's
      // wall time is packed as if it were UTC, which keeps the server's time zone out of it.
      const timeWanted = time.ismanualfire
        ? 'held'
        : Date.UTC(time.year, time.month - 1, time.day, time.hour, time.minute);
      // The check gets a copy with the new time, so the basket keeps its old time if this throws.
      checkTimeWanted({ ...basket, timeWanted });
      basket.timeWanted = timeWanted;
    }),
  );

  app.delete(
    '/:id/timewanted',
    change((basket) => {
      // Even "asap" can be refused, so it is tried on a copy as well.
      checkTimeWanted({ ...basket, timeWanted: 'asap' });
      basket.timeWanted = 'asap';
    }),
  );

  app.put(
    '/:id/tip',
    change<{ amount: number }>((basket, { amount }) => {
      // Written this way round, the condition also refuses a missing amount or NaN, which `amount
      // < 0` would let through.
      if (!(amount >= 0)) {
        throw new Refusal('Please check your tip.');
      }
      basket.tipCents = toCents(amount);
    }),
  );

  app.put(
    '/:id/coupon',
    change<{ couponcode: string | null }>((basket, { couponcode }) => {
      basket.coupon = findCoupon(basket, couponcode ?? '', (code) => shop.loyalty.findCoupon(code));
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
      // A brand without a donation gives undefined here, which equals no number, so the request is
      // refused.
      if (shop.brand.donation?.id !== Number(id)) {
        throw new Refusal("We don't collect this donation any more.");
      }
      if (!(amount >= 0)) {
        throw new Refusal('Please check your donation.');
      }
      basket.donationCents = toCents(amount);
    }),
  );

  app.put(
    '/:id/customfields',
    change<{ id: number; value: string | null }>((basket, { id, value }) =>
      answerQuestion(basket, id, value),
    ),
  );

  // For the restaurant only. The guest doesn't see these details.
  app.put(
    '/:id/onpremisedetails',
    change(() => {}),
  );
  // The body is read but not used, and the answer is the unchanged basket.
  app.put(
    '/:id/referrals',
    change(() => {}),
  );

  app.post('/:id/transfer', async (c) => {
    const { vendorid } = await readBody<{ vendorid: number }>(c);
    const old = shop.openBasket(c.req.param('id'));
    const { basket, notTransferred } = transfer(old, shop.restaurant(vendorid));
    shop.keep(basket);
    // The group is looked up by the old basket and pointed to the new one. Without this, its
    // guests would go on filling the basket that was left behind.
    const group = shop.groupOf(old);
    if (group) {
      group.basket = basket;
    }
    return c.json({ basket: toOloBasket(basket), itemsnottransferred: notTransferred });
  });

  return app;
}

/**
 * The flag tells the two forms apart, so the parts of the date can only be read when it is false.
 */
type TimeWanted =
  | { ismanualfire: true }
  | { ismanualfire: false; year: number; month: number; day: number; hour: number; minute: number };
