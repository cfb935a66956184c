/*
 * Takes orders in two steps and reports on them afterwards. Posting an order checks it, prices it
 * and keeps it in `sent`; only the later submit places it with the shop. Reading an order joins
 * the shop's order, which knows status and times, with the submission as it was sent. Refusals are
 * turned into answers in tastyigniter.ts.
 */
import type {
  TastyIgniterOrder,
  TastyIgniterOrderMenu,
  TastyIgniterOrderSubmission,
} from '@app/integrations/tastyigniter/tastyigniter-records';
import { Hono } from 'hono';
import { readBody } from '../../read-body';
import { type Basket, newBasket } from '../../shop/basket';
import { toLine } from '../../shop/basket-lines';
import { checkBasket } from '../../shop/check-basket';
import { toCents } from '../../shop/money';
import { newOrder, type Order, statusOf } from '../../shop/order';
import { priceBasket } from '../../shop/pricing';
import { Refusal } from '../../shop/refusal';
import type { Shop } from '../../shop/shop';
import { hurriedGuest } from '../../shop/triggers';
import { nullIfEmpty } from '../unless-empty';
import { paymentsOf, toText } from './ti-location';

/**
 * The submission is kept beside the basket because the answer repeats its menus, totals and
 * comment.
 */
interface SentOrder {
  basket: Basket;
  submission: TastyIgniterOrderSubmission;
}

/** The kitchen gets an order when it is confirmed. */
export function orders(shop: Shop): Hono {
  const app = new Hono();
  const sent = new Map<string, SentOrder>();

  app.post('/orders', async (c) => {
    const submission = await readBody<TastyIgniterOrderSubmission>(c);
    const basket = toBasket(shop, submission);
    checkBasket(basket);
    // Compared in cents. The total must match exactly, so a changed price is noticed before
    // anything is kept.
    if (priceBasket(basket).total !== toCents(submission.order_total)) {
      throw new Refusal('Our prices have changed. Please fill your basket once more.');
    }
    sent.set(basket.id, { basket, submission });
    return c.json({ data: { id: basket.id } }, 201);
  });

  app.patch('/submit/:id', (c) => {
    const { basket, submission } = find(c.req.param('id'));
    // A basket that already has an order is not placed again, so a repeated submit just gets the
    // same empty answer.
    if (!basket.orderID) {
      const order = newOrder(basket, submission.first_name === hurriedGuest);
      // Without an account for the address, the order is placed for null.
      shop.place({ ...order, isFixed: true }, shop.accountByEmail(submission.email) ?? null);
    }
    return c.json({});
  });

  app.get('/orders/:id', (c) => {
    const id = c.req.param('id');
    return c.json({ data: toTastyIgniterOrder(shop.order(id), find(id).submission) });
  });

  function find(id: string): SentOrder {
    const order = sent.get(id);
    // The reason "unknown" makes this a 404; other refusals become 422.
    if (!order) throw new Refusal('This order does not exist.', 'unknown');
    return order;
  }

  return app;
}

function toBasket(shop: Shop, submission: TastyIgniterOrderSubmission): Basket {
  const { first_name, last_name, email, telephone, order_menus, order_type, location_id } = submission;
  if (!first_name || !last_name || !email?.includes('@') || !telephone) {
    throw new Refusal('Please tell us your name, e-mail address and phone number.');
  }
  const restaurant = shop.restaurant(location_id);
  if (!paymentsOf(restaurant).includes(submission.payment)) {
    throw new Refusal('This restaurant does not take this payment.');
  }
  // The restaurant is copied with tax and bag fee at 0, or they would be added on top of prices
  // that already include them. `id` comes after the spread so that it replaces any from
  // `newBasket`, and as a string it matches the id in the address. Any order type but "delivery"
  // counts as pickup.
  const basket: Basket = {
    // The prices at TastyIgniter include everything.
    ...newBasket(shop.brand, { ...restaurant, taxPercent: 0, bagFeeCents: 0 }),
    id: String(shop.newID()),
    handoff: order_type === 'delivery' ? 'delivery' : 'pickup',
  };
  const asked = order_menus.map((menu) => toLine(basket, shop.newID(), toAskedProduct(menu)));
  // Problems of all lines are collected first, so the guest reads them in one message.
  const problems = asked.flatMap((each) => each.problems);
  if (problems.length) throw new Refusal(problems.join(' '));
  return { ...basket, lines: asked.flatMap(({ line }) => line ?? []) };
}

/** The options are only known from `options`. The comment is for the cook. */
function toAskedProduct({ id, qty, options }: TastyIgniterOrderMenu) {
  return {
    productID: Number(id),
    quantity: qty,
    choices: options?.map((option) => ({ optionID: Number(option.id) })),
  };
}

/**
 * A held order and a waiting one look the same to the guest.
 */
const statusNames = {
  canceled: 'Canceled',
  held: 'Received',
  waiting: 'Received',
  cooking: 'Preparation',
  done: 'Completed',
};

/**
 * Menus, totals and comment come back as they were submitted, except that a missing or empty list
 * of options becomes null. Status and times come from the shop's order.
 */
function toTastyIgniterOrder(order: Order, submission: TastyIgniterOrderSubmission): TastyIgniterOrder {
  const { order_totals, order_menus, order_type, location_id, comment } = submission;
  return {
    type: 'orders',
    id: order.id,
    attributes: {
      hash: order.number,
      order_totals,
      order_menus: order_menus.map((menu) => ({ ...menu, options: nullIfEmpty(menu.options ?? []) })),
      order_type,
      location_id,
      comment,
      status_name: statusNames[statusOf(order)],
      status_updated_at: toText(order.basket.restaurant, order.startsAt),
      order_date_time: toText(order.basket.restaurant, order.readyAt),
    },
  };
}
