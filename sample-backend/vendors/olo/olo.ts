/*
 * Puts together the web server that answers like Olo for one shop. Each group of routes gets the
 * same shop, through which they share their state, and is mounted under its own path. A rule of
 * the shop that is broken surfaces as a `Refusal`, which is turned into Olo's form of an error in
 * a single place.
 */
import { Hono } from 'hono';
import type { Brand } from '../../brand';
import { Refusal } from '../../shop/refusal';
import type { Shop } from '../../shop/shop';
import { basketPayment } from './basket-payment';
import { basketProducts } from './basket-products';
import { basketRewards } from './basket-rewards';
import { baskets } from './baskets';
import { groupOrders } from './group-orders';
import { hostedSite } from './hosted-site';
import { toOloError } from './olo-error';
import { toOloOptionGroups } from './olo-menu';
import { orders } from './orders';
import { restaurants } from './restaurants';
import { unlessEmpty } from '../unless-empty';
import { userBelongings } from './user-belongings';
import { users } from './users';

export function olo(shop: Shop): Hono {
  const { brand } = shop;
  const app = new Hono();
  // Hono also brings errors here from mounted routes that set no handler of their own, so those
  // can simply throw.
  app.onError((error) => {
    if (error instanceof Refusal) return toOloError(error);
    // Other errors are passed on, so that a bug doesn't reach the guest dressed up as a refusal.
    throw error;
  });
  app.get('/brand', (c) => c.json({ loginproviders: [loginProvider(brand)] }));
  app.get('/products/:id/modifiers', (c) =>
    c.json({
      optiongroups: unlessEmpty(toOloOptionGroups(brand, shop.product(c.req.param('id')).optionGroups)),
    }),
  );
  app.route('/restaurants', restaurants(shop));
  // All four share one path. Hono tries routes in the order in which they were added, so if two of
  // them match the same request, the earlier one answers.
  for (const routes of [baskets, basketProducts, basketRewards, basketPayment]) {
    app.route('/baskets', routes(shop));
  }
  app.route('/grouporders', groupOrders(shop));
  app.route('/orders', orders(shop));
  app.route('/users', users(shop));
  app.route('/users', userBelongings(shop));
  app.route('/hosted-site', hostedSite(shop));
  return app;
}

/** Members sign in with Olo itself, or with the brand's loyalty vendor. */
function loginProvider({ collections }: Brand) {
  // The app gets the vendor's name in `provider` either way; only the type tells whether the
  // sign-in happens elsewhere.
  const provider = collections.vendor_setup.user_provider;
  return { type: provider === 'olo' ? 'olo' : 'external', provider };
}
