/*
 * Answers questions about restaurants, their menus and items, and whether they deliver to an
 * address. Each answer is worked out from the brand on request, and nothing is stored here.
 */
import { Hono } from 'hono';
import { milesBetween } from '../../distance';
import { readBody } from '../../read-body';
import { deliveryProblem } from '../../shop/delivery';
import type { Shop } from '../../shop/shop';
import { toNovadineItem, toNovadineMenu } from './novadine-menu';
import { toNovadineStore } from './novadine-store';

export function stores(shop: Shop): Hono {
  const { brand } = shop;
  const app = new Hono();

  app.get('/', (c) => {
    const { latitude, longitude } = c.req.query();
    const guest = { latitude: Number(latitude), longitude: Number(longitude) };
    // With a position, restaurants within 50 miles are listed, nearest first. Without one, all are
    // listed in the brand's order. The filter makes a new array, so sorting doesn't disturb the
    // brand's own.
    const found = latitude
      ? brand.restaurants
          .filter((restaurant) => milesBetween(guest, restaurant) <= 50)
          .sort((a, b) => milesBetween(guest, a) - milesBetween(guest, b))
      : brand.restaurants;
    return c.json(found.map(toNovadineStore));
  });

  app.get('/:id', (c) => c.json(toNovadineStore(shop.restaurant(c.req.param('id')))));

  // The app gets a list, though a restaurant has just one menu.
  app.get('/:id/menus', (c) => c.json([toNovadineMenu(brand, shop.restaurant(c.req.param('id')))]));

  app.get('/:id/menus/:menu/categories/:category/items/:item', (c) =>
    c.json(toNovadineItem(brand, shop.product(c.req.param('item')))),
  );

  app.post('/:id/delivery-info', async (c) => {
    const { address } = await readBody<{ address: Record<string, string> }>(c);
    const restaurant = shop.restaurant(c.req.param('id'));
    const street = `${address['street_number']} ${address['street_address']}`;
    const where = { street, city: address['city'], zip: address['postal_code'] };
    // One of the two ways to deliver is enough, whether by the restaurant or by courier.
    const isReached = (['delivery', 'dispatch'] as const).some(
      (handoff) => !deliveryProblem(restaurant, handoff, where),
    );
    return c.json({ success: isReached });
  });

  return app;
}
