/*
 * Answers requests about restaurants: the list, those nearby, one with its details, its opening
 * times, the times at which an order can be ready, its delivery area and its menu. Times arrive as
 * Olo's texts, are turned into numbers for the shop's functions and are written back as texts.
 * Nothing here changes the shop's data itself.
 */
import { Hono } from 'hono';
import type { Handoff } from '../../brand';
import { milesBetween } from '../../distance';
import { readBody } from '../../read-body';
import { deliveryProblem } from '../../shop/delivery';
import { availableTimes } from '../../shop/ready-time';
import type { Shop } from '../../shop/shop';
import { toOloMenu } from './olo-menu';
import { toOloCalendars, toOloRestaurant } from './olo-restaurant';
import { fromOloTime, toOloTime } from './olo-time';

export function restaurants(shop: Shop): Hono {
  const { brand } = shop;
  const app = new Hono();

  app.get('/', (c) => c.json({ restaurants: brand.restaurants.map(toOloRestaurant) }));

  // Has to be added before "/:id", because Hono takes routes in order and "near" would otherwise
  // be read as an ID.
  app.get('/near', (c) => {
    const { lat, long, radius, limit, calendarstart, calendarend } = c.req.query();
    const guest = { latitude: Number(lat), longitude: Number(long) };
    // Sorting comes before the cut, so the limit keeps the nearest. With restaurants at 3, 1 and 9
    // miles, a radius of 5 and a limit of 1, the one at 1 mile is left. A missing radius or limit
    // becomes NaN, and the result is then empty.
    const near = brand.restaurants
      .map((restaurant) => ({ restaurant, miles: milesBetween(guest, restaurant) }))
      .filter(({ miles }) => miles <= Number(radius))
      .sort((a, b) => a.miles - b.miles)
      .slice(0, Number(limit));

    const restaurants = near.map(({ restaurant }) => ({
      ...toOloRestaurant(restaurant),
      calendars: toOloCalendars(restaurant, calendarstart, calendarend),
    }));
    // The key is left out altogether if nothing is near.
    return c.json(restaurants.length ? { restaurants } : {});
  });

  app.get('/:id', (c) => c.json(toOloRestaurant(shop.restaurant(c.req.param('id')))));

  app.get('/:id/calendars', (c) => {
    const { from, to } = c.req.query();
    return c.json({ calendar: toOloCalendars(shop.restaurant(c.req.param('id')), from, to) });
  });

  app.get('/:id/availabletimes', (c) => {
    const { starttime, endtime } = c.req.query();
    const restaurant = shop.restaurant(c.req.param('id'));
    const times = availableTimes(restaurant, fromOloTime(starttime), fromOloTime(endtime));
    return c.json({ times: times.map((time) => ({ time: toOloTime(time) })) });
  });

  app.post('/:id/checkdeliverycoverage', async (c) => {
    const { handoffmode, street, city, zipcode } = await readBody<{
      handoffmode: Handoff;
      street: string;
      city: string;
      zipcode: string;
    }>(c);
    const restaurant = shop.restaurant(c.req.param('id'));
    // Gives the reason why the restaurant can't deliver there. That there is no reason is what
    // makes `candeliver` true.
    const problem = deliveryProblem(restaurant, handoffmode, { street, city, zip: zipcode });
    return c.json({ candeliver: !problem, message: problem });
  });

  app.get('/:id/menu', (c) => c.json(toOloMenu(brand, shop.restaurant(c.req.param('id')))));

  return app;
}
