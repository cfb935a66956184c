import type { Context, Handler } from 'hono';
import { readBody } from '../../read-body';
import type { Basket } from '../../shop/basket';
import type { Shop } from '../../shop/shop';
import { toOloBasket } from './olo-basket';

/** Makes handlers that change a basket with the request's body and answer the basket. */
export function basketChanger(shop: Shop) {
  return <Body>(change: (basket: Basket, body: Body, c: Context) => void): Handler =>
    async (c) => {
      const basket = shop.openBasket(c.req.param('id')!);
      change(basket, await readBody<Body>(c), c);
      return c.json(toOloBasket(basket));
    };
}
