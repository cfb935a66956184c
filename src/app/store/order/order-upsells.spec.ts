/*
 * Tests the choice of names on its own with a hand-made basket, and then the two upsell actions in
 * a started app, where the offer is read from the order state. The action tests start a basket
 * first, because the offer is looked up for that basket's menu.
 */
import { ContentProduct } from '@app/records/cms/content-product';
import { Order } from '@app/records/order';
import { CheckProductUpsells, CheckUpsells } from '@app/actions/order.actions';
import { answerNext } from '@testing/answer-next';
import { addProduct, run, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { brandUpsells } from './order-upsells';

/**
 * The cast allows a record with just the fields that the choice reads. `rest` comes last, so it
 * can override the defaults.
 */
const content = (name: string, rest: Partial<ContentProduct> = {}) =>
  ({ name, name_slug: name, is_upsell: false, ...rest }) as ContentProduct;

it.each([
  ['what always goes', [], ['dip', 'fries', 'cola']],
  ['and what the basket lacks', ['salad'], ['fries', 'cola']],
])('recommends %s', (_case, inBasket, names) => {
  // With an empty basket, fries and cola are offered for their flag. Salad is missing, so dip goes
  // in front, null is skipped and cola isn't repeated. With salad in the basket, its list is
  // passed over and dip stays out.
  const contents = [
    content('fries', { is_upsell: true }),
    content('salad', {
      upsell_if_not_in_cart: [
        { upsell_products: content('dip') },
        { upsell_products: null },
        { upsell_products: content('cola') },
      ],
    }),
    content('cola', { is_upsell: true }),
  ];
  const basket = { items: inBasket.map((nameSlug) => ({ nameSlug })) } as Order;
  expect(brandUpsells(contents, basket)).toEqual(names);
});

it.each(['brinworth', 'brinworth-tastyigniter'])('offers what can be ordered now (%s)', async (brand) => {
  await answerNext({
    call: 'items/products',
    status: 200,
    body: {
      // The salmon is sold out.
      data: ['Skillet Mac & Cheese', 'Cedar Plank Salmon', 'Sold elsewhere'].map((name) =>
        content(name, { is_upsell: true }),
      ),
    },
    count: 9,
  });
  const app = await startApp({ brand });
  const { orderID } = await startOrder(app);

  const { order } = await run(app, new CheckUpsells(orderID));

  // The lists must be equally long to match, so this also proves that the sold-out salmon and the
  // product that the menu lacks were left out.
  expect(order.upsells).toMatchObject({ items: [{ name: 'Skillet Mac & Cheese', canModify: true }] });
});

it('offers nothing instead of the products for the last basket', async () => {
  const app = await startApp();
  await startOrder(app);
  await addProduct(app);
  const { order } = await run(app, new CheckProductUpsells('The Brinworth'));
  expect(order.upsells).toEqual({ items: [] });
});
