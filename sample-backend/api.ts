import { serveStatic } from '@hono/node-server/serve-static';
import { type Context, Hono } from 'hono';
import { compress } from 'hono/compress';
import { cors } from 'hono/cors';
import { HTTPException } from 'hono/http-exception';
import type { Brand } from './brand';
import { brandApi } from './brand-api';
import { failOnDemand } from './fail-on-demand';
import { geocoder } from './geocoder/geocoder';
import { instagram } from './instagram';
import { maps } from './maps/maps';
import { payments } from './payments/payments';
import { PinPad } from './pin-pad/pin-pad';
import { pinPadApi } from './pin-pad/pin-pad-api';
import { sitemap } from './sitemap';

/**
 * Everything under `/api`: the look-up of the brand by host name, each brand under its project key, the address
 * search and the maps.
 */
export function createApi(brands: Brand[]): Hono {
  const api = new Hono().basePath('/api');
  // The app tells the time by the answers. NovaDine's session travels in a header, and its requests are sent with
  // credentials.
  const sharing = { credentials: true, exposeHeaders: ['Date', 'X-Novadine-Cookies'] };
  api.use(cors({ ...sharing, origin: (origin) => origin || '*' }), compress());
  failOnDemand(api);

  api.get('/orvanta/custom/orvanta/get-project-key', (c) => {
    const domain = c.req.query('domain') ?? '';
    const brand = brands.find(({ hosts }) => hosts.includes(domain));
    if (!brand) {
      throw new HTTPException(404, { message: `No project belongs to the host name "${domain}".` });
    }
    return c.json({ data: { project_key: brand.projectKey } });
  });

  // Punchh's sign-in page is the same for all brands. Here the client's id is the project key.
  api.get('/oauth/authorize', (c) => {
    const { search, searchParams } = new URL(c.req.url);
    const brand = searchParams.get('client_id');
    return c.redirect(`/api/${brand}/custom/orvanta/vendor/punchh/oauth/authorize${search}`);
  });

  api.route('/geocoder', geocoder());
  api.route('/maps', maps());
  api.route('/instagram', instagram(brands));
  api.route('/payments', payments());
  const pad = new PinPad();
  api.route('/pin-pad', pinPadApi(pad));

  // Stand-ins for the scripts of outside services.
  api.get(
    '/scripts/*',
    serveStatic({
      root: 'sample-backend/scripts',
      rewriteRequestPath: (path) => path.slice(path.lastIndexOf('/')),
    }),
  );

  for (const brand of brands) {
    const path = `/${brand.projectKey}`;
    // Tests start a new backend each time, but use only one brand.
    let started: Hono | undefined;
    api.all(`${path}/*`, (c) => {
      started ??= new Hono()
        .basePath('/api')
        .route(path, brandApi(brand, pad))
        .notFound(answerMissing)
        .onError(answerError);
      return started.fetch(c.req.raw, c.env);
    });
    api.get(`/frontend/${brand.projectKey}/sitemap.xml`, (c) =>
      c.body(sitemap(brand, new URL(c.req.url).origin), 200, { 'Content-Type': 'application/xml' }),
    );
  }

  return api.notFound(answerMissing).onError(answerError);
}

function answerMissing(c: Context) {
  return c.json({ message: `Nothing answers ${c.req.method} ${c.req.path}.` }, 404);
}

function answerError(error: Error, c: Context) {
  if (error instanceof HTTPException) {
    return error.res ?? c.json({ message: error.message }, error.status);
  }
  console.error(error);
  return c.json({ message: 'The server failed to answer.' }, 500);
}
