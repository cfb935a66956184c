/*
 * Keeps tracked orders in memory and moves their `customer_state` along with the events posted for
 * them. An order has to be created at one of the brand's restaurants before an event can name it,
 * and `find` turns the ids in requests into stored orders.
 */
import { Hono } from 'hono';
import { HTTPException } from 'hono/http-exception';
import { readBody } from '../../read-body';
import type { Shop } from '../../shop/shop';

interface FlybuyOrder {
  id: number;
  partner_identifier: string;
  site_id: number;
  /** The guest's progress: "created", "en_route", "nearby", "arrived", "waiting", "departed", "completed". */
  customer_state: string;
}

interface Event {
  order_id: number;
  event_type: 'state_change' | 'location_update' | 'customer_rating';
  customer_state?: string;
}

/** Tells restaurants how far away their guests are. Once a guest has the order, tracking ends. */
export function flybuy({ brand: { restaurants } }: Shop): Hono {
  const app = new Hono();
  const orders: FlybuyOrder[] = [];

  // Takes the id as text from a path or as a number from an event. One that is unknown or not a
  // number ends the request with 410.
  const find = (id: number | string) => {
    const order = orders.find((each) => each.id === Number(id));
    if (!order) {
      throw new HTTPException(410, { message: 'This order is not tracked any more.' });
    }
    return order;
  };

  app.get('/sites', (c) => {
    const wanted = c.req.query('partner_identifier');
    const sites = restaurants.map(({ id, name, slug }) => ({ id, name, partner_identifier: slug }));
    return c.json({ data: sites.filter((site) => !wanted || site.partner_identifier === wanted) });
  });

  app.get('/orders/:id', (c) => c.json({ data: find(c.req.param('id')) }));

  app.post('/orders', async (c) => {
    const { data } = await readBody<{ data: Omit<FlybuyOrder, 'id' | 'customer_state'> }>(c);
    if (!restaurants.some(({ id }) => id === data.site_id)) {
      throw new HTTPException(422, { message: 'There is no such site.' });
    }
    // Ids count from 1 and stay unique as long as nothing is taken out of `orders`. `id` and
    // `customer_state` come after the spread, so the request can't replace them.
    const order = { ...data, id: orders.length + 1, customer_state: 'created' };
    orders.push(order);
    return c.json({ data: order }, 201);
  });

  app.post('/events', async (c) => {
    const { data } = await readBody<{ data: Event }>(c);
    const order = find(data.order_id);
    // An event without `customer_state` leaves the order's state as it was.
    order.customer_state = data.customer_state ?? order.customer_state;
    return c.json({ data });
  });

  return app;
}
