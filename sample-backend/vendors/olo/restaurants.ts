import { Hono } from 'hono';
import { HTTPException } from 'hono/http-exception';
import type { Brand } from '../../brand';
import { milesBetween } from '../../distance';
import { toOloCalendars, toOloRestaurant } from './olo-restaurant';

export function restaurants(brand: Brand): Hono {
  const app = new Hono();

  const find = (id: string) => {
    const restaurant = brand.restaurants.find((each) => each.id === Number(id));
    if (!restaurant) {
      throw new HTTPException(404, { message: 'This restaurant does not exist.' });
    }
    return restaurant;
  };

  app.get('/', (c) => c.json({ restaurants: brand.restaurants.map(toOloRestaurant) }));

  app.get('/near', (c) => {
    const { lat, long, radius, limit, calendarstart, calendarend } = c.req.query();
    const guest = { latitude: Number(lat), longitude: Number(long) };
    const near = brand.restaurants
      .map((restaurant) => ({ restaurant, miles: milesBetween(guest, restaurant) }))
      .filter(({ miles }) => miles <= Number(radius))
      .sort((a, b) => a.miles - b.miles)
      .slice(0, Number(limit));

    return c.json({
      restaurants: near.map(({ restaurant }) => ({
        ...toOloRestaurant(restaurant),
        calendars: toOloCalendars(restaurant, calendarstart, calendarend),
      })),
    });
  });

  app.get('/:id', (c) => c.json(toOloRestaurant(find(c.req.param('id')))));

  app.get('/:id/calendars', (c) => {
    const { from, to } = c.req.query();
    return c.json({ calendar: toOloCalendars(find(c.req.param('id')), from, to) });
  });

  return app;
}
