import type { Context, Handler } from 'hono';
import type { Basket } from './basket';
import { toOloBasket } from './olo-basket';
import { OloError } from './olo-error';
import type { Shop } from './shop';

/** Makes handlers that change a basket by the request's body and answer with the basket. */
export function basketChanger(shop: Shop) {
  return <Body>(change: (basket: Basket, body: Body, c: Context) => void): Handler =>
    async (c) => {
      const basket = shop.openBasket(c.req.param('id')!);
      change(basket, await readBody<Body>(c), c);
      return c.json(toOloBasket(basket));
    };
}

export async function readBody<Body>(c: Context): Promise<Body> {
  const text = await c.req.text();
  try {
    return JSON.parse(text || '{}');
  } catch {
    throw new OloError('The request is not valid JSON.');
  }
}
