/*
 * Serves locations, categories, menus and orders in TastyIgniter's form. The brand's records are
 * turned into answers by the functions of ti-location.ts and ti-menu.ts, and lists go out page by
 * page through `answerPage`. The order routes are mounted here too, so their refusals reach the
 * same error handler.
 */
import { type Context, Hono } from 'hono';
import { Refusal } from '../../shop/refusal';
import type { Shop } from '../../shop/shop';
import { orders } from './orders';
import { toLocation, toWorkingHours } from './ti-location';
import { productsOf, toCategory, toMenu, toMenuOptions } from './ti-menu';

/** Stands in for a restaurant's own TastyIgniter site. Guests order for pickup and pay there. */
export function tastyIgniter(shop: Shop): Hono {
  const { brand } = shop;
  const app = new Hono();
  app.onError((error) => {
    if (!(error instanceof Refusal)) throw error;
    // The status is sent twice: as a number on the answer and as text in the error record.
    const status = error.reason === 'unknown' ? 404 : 422;
    return Response.json({ errors: [{ status: String(status), detail: error.message }] }, { status });
  });

  app.get('/locations', (c) => answerPage(c, brand.restaurants, toLocation, toWorkingHours));

  app.get('/locations/:id', (c) => {
    const restaurant = shop.restaurant(c.req.param('id'));
    return c.json({ data: toLocation(restaurant), included: toWorkingHours(restaurant) });
  });

  app.get('/categories', (c) => answerPage(c, brand.menu, (section) => toCategory(brand, section)));

  app.get('/menus', (c) => {
    const products = productsOf(brand, shop.restaurant(c.req.query('location') ?? ''));
    return answerPage(
      c,
      products,
      (product) => toMenu(brand, product),
      (product) => toMenuOptions(brand, product),
    );
  });

  app.route('/', orders(shop));
  return app;
}

/**
 * A real page holds 20 records, or `page_limit`. Here it is a quarter of that, so that the demo's lists have
 * several pages, too.
 */
function answerPage<Facts>(
  c: Context,
  list: Facts[],
  toData: (facts: Facts) => object,
  toIncluded: (facts: Facts) => object[] = () => [],
) {
  // Without `page_limit` a page holds 20 / 4 = 5 records; with a limit of 100 it holds 25.
  const size = Number(c.req.query('page_limit') ?? 20) / 4;
  const number = Number(c.req.query('page') ?? 1);
  // Pages count from 1. With 12 records and a size of 5, page 2 is `slice(5, 10)`, page 3 has the
  // last two, and page 4 is empty. `total_pages` is then 3.
  const page = list.slice((number - 1) * size, number * size);
  return c.json({
    data: page.map(toData),
    included: page.flatMap(toIncluded),
    meta: {
      pagination: { total: list.length, current_page: number, total_pages: Math.ceil(list.length / size) },
    },
  });
}
