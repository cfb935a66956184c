import { Hono } from 'hono';
import { Refusal } from '../../shop/refusal';
import type { Shop } from '../../shop/shop';
import { loyalty } from './loyalty';
import { members } from './members';

/** Stands in for Personica, whose refusals have a status of their own for wrong tokens and passwords. */
export function personica(shop: Shop): Hono {
  const app = new Hono();
  app.onError((error) => {
    if (!(error instanceof Refusal)) throw error;
    const { message, reason } = error;
    return Response.json({ message }, { status: reason === 'signed out' ? 401 : 400 });
  });
  app.route('/', members(shop));
  app.route('/', loyalty(shop));
  return app;
}
