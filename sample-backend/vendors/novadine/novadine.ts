/*
 * Puts the vendor's routes together. They share one shop, one Customers and one map of addresses,
 * so what one router stores there the others find.
 */
import { Hono } from 'hono';
import type { Address } from '../../shop/basket';
import { Refusal } from '../../shop/refusal';
import type { Shop } from '../../shop/shop';
import { accounts } from './accounts';
import { Customers } from './customers';
import { orders } from './orders';
import { payments } from './payments';
import { stores } from './stores';

export function novadine(shop: Shop): Hono {
  const app = new Hono();
  app.onError((error) => {
    // Refusals become answers with status 400 and their message; any other error is passed on.
    if (!(error instanceof Refusal)) throw error;
    return Response.json({ error: error.message }, { status: 400 });
  });
  const customers = new Customers(shop);
  /** Saved addresses by their id. */
  const addresses = new Map<string, Address>();
  app.route('/stores', stores(shop));
  app.route('/orders', payments(shop, customers));
  app.route('/orders', orders(shop, customers, addresses));
  app.route('/customers', accounts(shop, customers, addresses));
  return app;
}
