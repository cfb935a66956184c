import { Hono } from 'hono';
import type { Brand } from '../../brand';
import { restaurants } from './restaurants';

export function olo(brand: Brand): Hono {
  const app = new Hono();
  app.route('/restaurants', restaurants(brand));
  return app;
}
