/*
 * Builds the part of the API that belongs to one brand. A single `Shop` is shared by the mailbox,
 * the vendors and the `meanwhile` routes, so what one of them changes there the others can see.
 */
import { serveStatic } from '@hono/node-server/serve-static';
import { Hono } from 'hono';
import { setTimeout as wait } from 'node:timers/promises';
import type { Brand } from './brand';
import { cacheControl } from './cache-control';
import { cmsItems } from './cms-items';
import { contact } from './contact';
import { mailbox } from './mailbox';
import { meanwhile } from './meanwhile';
import type { PinPad } from './pin-pad/pin-pad';
import { registerDemoMembers } from './shop/demo-members';
import { Shop } from './shop/shop';
import { vendors } from './vendors/vendors';

/**
 * Everything that the platform serves under a brand's project key: CMS items, pictures, its own endpoints,
 * the vendors.
 */
export function brandApi(brand: Brand, pad: PinPad): Hono {
  const api = new Hono();

  api.route('/items', cmsItems(brand));

  api.get(
    '/files/*',
    cacheControl(() => 'max-age=60, stale-while-revalidate=86400'),
    serveStatic({
      root: brand.pictures,
      // Keeps only the file's name: `/files/a/b.jpg` is looked up as `/b.jpg` in the brand's
      // folder.
      rewriteRequestPath: (path) => path.slice(path.lastIndexOf('/')),
    }),
  );

  api.route('/custom/orvanta/contact', contact());

  api.get('/custom/orvanta/get-my-coords', (c) => {
    // A place close to the brand's first restaurant, which has to exist.
    const [{ latitude, longitude }] = brand.restaurants;
    return c.json({ lat: latitude + 0.01, lon: longitude + 0.01 });
  });

  const shop = new Shop(brand);
  registerDemoMembers(shop);
  api.route('/mail', mailbox(shop));

  // Vendors do their work at once, and only then keep the app waiting.
  const answers = { secondsLate: 0 };
  // `answers` is handed over as an object, so a delay that is set there counts from the next look
  // at it.
  api.route('/meanwhile', meanwhile(shop, answers));
  // Has to stand before the vendors' routes, since Hono runs handlers in the order in which they
  // are added.
  api.use('/custom/orvanta/vendor/*', async (_, next) => {
    await next();
    if (answers.secondsLate) await wait(answers.secondsLate * 1000);
  });
  for (const [name, vendor] of Object.entries(vendors)) {
    api.route(`/custom/orvanta/vendor/${name}`, vendor(shop, pad));
  }

  return api;
}
