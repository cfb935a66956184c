/*
 * Prices, places and looks up orders for itwercs. `/calculate` and `/submit` both build the basket
 * from the request and check it before they price it, but only `/submit` places an order in the
 * shop and remembers its reference. What is paid has to match the price to the cent, with the tip.
 */
import type {
  ItwercsCalculatedOrder,
  ItwercsSubmitAnswer,
  ItwercsSubmitOrder,
} from '@app/integrations/itwercs/itwercs-records';
import { Hono } from 'hono';
import { readBody } from '../../read-body';
import { checkBasket } from '../../shop/check-basket';
import { toCents, toDollars } from '../../shop/money';
import { newOrder } from '../../shop/order';
import { priceBasket } from '../../shop/pricing';
import { Refusal } from '../../shop/refusal';
import type { Shop } from '../../shop/shop';
import { hurriedGuest } from '../../shop/triggers';
import { fromItwercsOrder, toItwercsOrder } from './itwercs-order';

/** Prices and takes orders. itwercs keeps no baskets, so each request contains the whole order. */
export function orders(shop: Shop): Hono {
  const app = new Hono();
  /** The orders' ids by the app's own references. */
  const references = new Map<string, string>();

  app.post('/calculate', async (c) => {
    const order = await readBody<ItwercsSubmitOrder>(c);
    const basket = fromItwercsOrder(shop, order);
    checkBasket(basket);
    const { subtotal, tax, total } = priceBasket(basket);
    // The app gets its own order back with the totals filled in. Tips in `Payments` aren't copied
    // to this basket, so they count in `PaymentTotal` but not in `GrandTotal`.
    const calculated: ItwercsCalculatedOrder = {
      ...order,
      SubTotal: toDollars(subtotal),
      TaxTotal: toDollars(tax),
      DiscountTotal: 0,
      GrandTotal: toDollars(total),
      PaymentTotal: toDollars(paidCents(order)),
    };
    return c.json({ Order: calculated });
  });

  app.post('/submit', async (c) => {
    const order = await readBody<ItwercsCalculatedOrder>(c);
    const basket = fromItwercsOrder(shop, order);
    checkBasket(basket);
    // The tip has to be in the basket before it is priced, as `paidCents` counts it, too. Paying
    // 20 dollars and a tip of 3 makes 2300 cents, which the total then has to equal.
    basket.tipCents = order.Payments.reduce((sum, { TipAmount }) => sum + toCents(TipAmount), 0);
    if (paidCents(order) !== priceBasket(basket).total) {
      throw new Refusal("The payment isn't what the order costs.");
    }
    const placed = newOrder(basket, order.Guest.FirstName === hurriedGuest);
    shop.place(placed, null);
    references.set(order.ReferenceId ?? '', placed.id);
    const answer: ItwercsSubmitAnswer = { OrderId: Number(placed.id) };
    return c.json(answer);
  });

  app.get('/reference/:reference', (c) => {
    const { reference } = c.req.param();
    // An unknown reference is answered with `null`, not with an error.
    const id = references.get(reference);
    return c.json(id ? toItwercsOrder(shop.order(id), reference) : null);
  });

  app.get('/:id', (c) => c.json(toItwercsOrder(shop.order(c.req.param('id')), null)));

  return app;
}

/**
 * Several payments can share an order. Each sum is turned into cents before it is added, and no
 * payments make 0.
 */
function paidCents({ Payments }: ItwercsSubmitOrder): number {
  return Payments.reduce((sum, { Amount, TipAmount }) => sum + toCents(Amount) + toCents(TipAmount), 0);
}
