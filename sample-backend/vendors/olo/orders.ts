/*
 * Answers requests for orders that are already placed: reading, following, canceling, editing,
 * reporting an arrival and releasing a held order. Each handler first looks up the order in the
 * shop, then checks whether the step is still possible, and only then changes anything. Most of
 * them answer with the order as it is afterwards.
 */
import { Hono } from 'hono';
import { isDelivered } from '../../shop/basket';
import { fire, isEditable, statusOf } from '../../shop/order';
import { Refusal } from '../../shop/refusal';
import type { Shop } from '../../shop/shop';
import { toOloBasket } from './olo-basket';
import { followCourier, toOloOrder } from './olo-order';

/** Requests for placed orders. */
export function orders(shop: Shop): Hono {
  const app = new Hono();

  app.get('/:id', (c) => c.json(toOloOrder(shop.order(c.req.param('id')))));

  app.get('/:id/deliverystatus', (c) => {
    const token = c.req.query('authtoken');
    // The token is optional, so guests without an account can follow their order too.
    if (token) {
      shop.account(token);
    }
    const order = shop.order(c.req.param('id'));
    const delivery = {
      status: followCourier(order),
      deliveryservice: `${shop.brand.name} Couriers`,
      drivername: 'Marisol',
      driverphonenumber: '6145550102',
    };
    // Orders that nobody delivers get an empty list, not an error.
    return c.json({ deliveries: isDelivered(order.basket) ? [delivery] : [] });
  });

  app.post('/:id/cancel', (c) => {
    const order = changeable(c.req.param('id'));
    order.isCanceled = true;
    return c.json(toOloOrder(order));
  });

  // The old order stays valid until the new one is paid.
  app.post('/:id/edit', (c) => {
    // The copy gets an ID of its own and no order, so it can be paid like a new basket.
    // `replacedOrderID` is its only link to the old order.
    const { id, basket } = changeable(c.req.param('id'));
    return c.json(
      toOloBasket(shop.keep({ ...basket, id: crypto.randomUUID(), orderID: null, replacedOrderID: id })),
    );
  });

  app.post('/:id/arrival', (c) => {
    const order = shop.order(c.req.param('id'));
    // Any other status will do, so guests can also report their arrival while the food is still
    // cooking.
    if (['done', 'canceled'].includes(statusOf(order))) {
      throw new Refusal('This order is not waiting for you any more. Please ask at the counter.');
    }
    order.hasGuestArrived = true;
    return c.json(toOloOrder(order));
  });

  app.post('/byid/:id/manualfire', (c) => {
    const order = shop.order(c.req.param('id'));
    fire(order);
    return c.json({ order: toOloOrder(order) });
  });

  // Canceling and editing both go through here, so they stop being possible at the same moment. It
  // is a function declaration, which is why the handlers above can use it.
  function changeable(id: string) {
    const order = shop.order(id);
    if (!isEditable(order)) {
      throw new Refusal("This order can't be changed any more. Please call the restaurant.");
    }
    return order;
  }

  return app;
}
