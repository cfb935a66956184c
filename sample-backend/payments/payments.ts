import { Hono } from 'hono';
import { browserScripts } from '../browser-scripts';

/** Stands in for the payment processors' scripts, which turn cards into tokens in the browser. */
export function payments(): Hono {
  const scripts = ['olo-pay', 'datacap', 'stripe-terminal', 'spreedly'].map(
    (name) => `sample-backend/payments/script/${name}.ts`,
  );
  return new Hono().get('/:file{.+\\.js}', browserScripts({ entryPoints: scripts, format: 'iife' }));
}
