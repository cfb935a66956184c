/*
 * Changes the products in a basket and suggests further ones. Batches of added or edited products
 * are taken one by one, and the answer lists the problems of those left out, while products from
 * the upsell are taken all together or not at all. Both ways rely on toLine, which gives a line,
 * problems or both; a line only gets into the basket if nothing was wrong with it. The basket's
 * list of lines is replaced each time, not changed in place.
 */
import { type Context, Hono } from 'hono';
import { readBody } from '../../read-body';
import type { Basket } from '../../shop/basket';
import { type AskedProduct, toLine } from '../../shop/basket-lines';
import { brandIDOf, menuOf } from '../../shop/menu';
import { Refusal } from '../../shop/refusal';
import type { Shop } from '../../shop/shop';
import { basketChanger } from './basket-route';
import { toOloBasket } from './olo-basket';

/** A product as the app sends it. */
interface OloAskedProduct {
  productid: number;
  quantity: number;
  choices?: { choiceid: number; quantity?: number }[] | null;
  specialinstructions?: string | null;
  recipient?: string | null;
}

/** The products in the basket, and those offered beside it. */
export function basketProducts(shop: Shop): Hono {
  const app = new Hono();
  const change = basketChanger(shop);

  app.post('/:id/products/batch', (c) =>
    takeEach(c, (basket, asked) => {
      const { line, problems } = toLine(basket, shop.newID(), asked);
      if (line && !problems.length) {
        // A new array leaves the old one intact for a shallow copy of the basket that still holds
        // it.
        basket.lines = [...basket.lines, line];
      }
      return problems;
    }),
  );

  // In this request the product's id is that of the basket's line.
  app.put('/:id/products/batch', (c) =>
    takeEach(c, (basket, asked) => {
      // After the conversion, productID holds the line's id here.
      const old = basket.lines.find(({ id }) => id === Number(asked.productID));
      if (!old) {
        return ['This is not in your basket any more.'];
      }
      const { line, problems } = toLine(basket, old.id, { ...asked, productID: old.product.id });
      if (line && !problems.length) {
        basket.lines = basket.lines.map((each) => (each === old ? line : each));
      }
      return problems;
    }),
  );

  app.delete(
    '/:id/products/:line',
    change((basket, _, c) => {
      const lines = basket.lines.filter(({ id }) => id !== Number(c.req.param('line')));
      // An equal length means that the filter found no such line.
      if (lines.length === basket.lines.length) {
        throw new Refusal('This is not in your basket any more.');
      }
      basket.lines = lines;
    }),
  );

  app.get('/:id/upsell', (c) => {
    const { brand, restaurant, lines } = shop.basket(c.req.param('id'));
    const products = menuOf(brand, restaurant).flatMap((section) => section.products);
    // Upsells are listed by brand-wide ids. Products already in the basket drop out, and so do
    // those that aren't on this restaurant's menu.
    const offered = brand.upsells
      .filter((id) => !lines.some(({ product }) => brandIDOf(product) === id))
      .flatMap((id) => products.find((each) => brandIDOf(each) === id) ?? []);
    const items = offered.map((product) => ({
      id: product.id,
      name: product.name,
      cost: `$${(product.priceCents / 100).toFixed(2)}`,
      shortdescription: product.description,
      minquantity: product.minQuantity ?? 1,
      maxquantity: 10,
    }));
    return c.json({ groups: [{ title: 'Goes well with your order', items }] });
  });

  app.post(
    '/:id/upsell',
    change<{ items: { id: number; quantity: number }[] }>((basket, { items }) => {
      const asked = items.map(({ id, quantity }) =>
        toLine(basket, shop.newID(), { productID: id, quantity }),
      );
      const problems = asked.flatMap((each) => each.problems);
      // One problem refuses the whole request before the basket is touched.
      if (problems.length) {
        throw new Refusal(problems.join(' '));
      }
      basket.lines = [...basket.lines, ...asked.flatMap(({ line }) => line ?? [])];
    }),
  );

  /** If some products are refused, the others are still taken. The answer lists the problems. */
  async function takeEach(c: Context, take: (basket: Basket, asked: AskedProduct) => string[]) {
    const basket = shop.openBasket(c.req.param('id')!);
    const { products } = await readBody<{ products: OloAskedProduct[] }>(c);
    // The products are taken in their order, so each one meets the basket as the one before left
    // it.
    const problems = products.flatMap((asked) => take(basket, fromOloProduct(asked)));
    return c.json({ ...toOloBasket(basket), errors: problems.map((message) => ({ message })) });
  }

  return app;
}

function fromOloProduct(asked: OloAskedProduct): AskedProduct {
  const { productid, quantity, choices, specialinstructions, recipient } = asked;
  return {
    productID: productid,
    quantity,
    choices: choices?.map(({ choiceid, quantity }) => ({ optionID: choiceid, quantity })),
    instructions: specialinstructions,
    recipient,
  };
}
