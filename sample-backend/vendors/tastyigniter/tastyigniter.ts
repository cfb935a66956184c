import { Hono } from 'hono';
import { Refusal } from '../../shop/refusal';
import type { Shop } from '../../shop/shop';
import { orders } from './orders';
import { toLocation, toWorkingHours } from './ti-location';
import { sectionsOf, toCategories, toMenu, toMenuOptions } from './ti-menu';

/** Stands in for a restaurant's own TastyIgniter site. Guests order for pickup and pay there. */
export function tastyIgniter(shop: Shop): Hono {
  const { brand } = shop;
  const app = new Hono();
  app.onError((error) => {
    if (!(error instanceof Refusal)) throw error;
    const status = error.reason === 'unknown' ? 404 : 422;
    return Response.json({ errors: [{ status: String(status), detail: error.message }] }, { status });
  });

  app.get('/locations', (c) =>
    c.json({
      data: brand.restaurants.map(toLocation),
      included: brand.restaurants.flatMap(toWorkingHours),
    }),
  );

  app.get('/locations/:id', (c) => {
    const restaurant = shop.restaurant(c.req.param('id'));
    return c.json({ data: toLocation(restaurant), included: toWorkingHours(restaurant) });
  });

  app.get('/categories', (c) => c.json({ data: toCategories(brand) }));

  app.get('/menus', (c) => {
    const sections = sectionsOf(brand, shop.restaurant(c.req.query('location') ?? ''));
    const products = sections.flatMap((section) => section.products);
    return c.json({
      data: sections.flatMap((section) => section.products.map((product) => toMenu(product, section))),
      included: products.flatMap((product) => toMenuOptions(brand, product)),
    });
  });

  app.route('/', orders(shop));
  return app;
}
