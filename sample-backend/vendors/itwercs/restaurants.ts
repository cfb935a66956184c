/*
 * Answers questions about sites, tables and menus from the brand's data, which is only read here.
 */
import type { ItwercsTable } from '@app/integrations/itwercs/itwercs-records';
import { Hono } from 'hono';
import { milesBetween } from '../../distance';
import type { Shop } from '../../shop/shop';
import { toItwercsItem, toItwercsPages } from './itwercs-menu';
import { toItwercsSite } from './itwercs-site';

/** The tables of every restaurant. Most have only a number. */
const tables: ItwercsTable[] = Array.from({ length: 20 }, (_, index) => ({
  ID: index + 1,
  Name: { 5: 'Window 5', 12: 'Patio 4' }[index + 1] ?? '',
}));

export function restaurants(shop: Shop): Hono {
  const { brand } = shop;
  const app = new Hono();

  app.get('/sites', (c) => {
    const { latitude, longitude } = c.req.query();
    const guest = { latitude: Number(latitude), longitude: Number(longitude) };
    // `sort` changes the array it works on, so a copy keeps the brand's own order intact. Without
    // a `latitude` the sites come in that order.
    const sites = [...brand.restaurants];
    if (latitude) sites.sort((one, other) => milesBetween(guest, one) - milesBetween(guest, other));
    return c.json(sites.map(toItwercsSite));
  });

  app.get('/site/:id', (c) => c.json(toItwercsSite(shop.restaurant(c.req.param('id')))));

  // The id isn't looked up, so an unknown site gets these tables, too.
  app.get('/tables/site/:id', (c) => c.json(tables));

  app.get('/screens/site/:id/*', (c) => c.json(toItwercsPages(brand, shop.restaurant(c.req.param('id')))));

  // The product is found by its id alone. What follows `site/` in the path makes no difference to
  // the answer.
  app.get('/talvik/menuItemDtl/:item/site/*', (c) =>
    c.json(toItwercsItem(brand, shop.product(c.req.param('item')))),
  );

  return app;
}
