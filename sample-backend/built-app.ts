import { serveStatic } from '@hono/node-server/serve-static';
import { Hono, type MiddlewareHandler } from 'hono';
import { compress } from 'hono/compress';
import { etag } from 'hono/etag';
import { COMPRESSIBLE_CONTENT_TYPE_REGEX } from 'hono/utils/compress';
import { promisify } from 'node:util';
import { brotliCompress } from 'node:zlib';
import { cacheControl } from './cache-control';

/** These file names contain a hash of the content, so browsers may keep the files for good. */
const hashedName = /(?:^\/[\w-]+-[\w-]{8}\.js|-[A-Z0-9]{8}\.\w+)$/;

/**
 * Serves the built app as a web host does: compressed, and with the index page at the address of every page.
 */
export function builtApp(root: string): Hono {
  const app = new Hono();
  const indexPage = serveStatic({ root, path: 'index.html' });

  app.use(
    compress(),
    brotli(),
    etag({ weak: true }),
    cacheControl((path) => (hashedName.test(path) ? 'public, max-age=31536000, immutable' : 'no-cache')),
  );
  app.get('*', sampleScripts);
  app.get('*', serveStatic({ root }));
  app.get('*', (c, next) => {
    const isPage = c.req.header('Accept')?.includes('text/html') && !hashedName.test(c.req.path);
    return isPage ? indexPage(c, next) : next();
  });

  return app;
}

/** The built app asks Datacap's own host for this script, even while a brand is testing it. */
const sampleScripts: MiddlewareHandler = async (c, next) => {
  await next();
  if (c.res.status !== 200 || !c.req.path.endsWith('.js')) return;
  const code = await c.res.text();
  c.res = new Response(
    code.replace('https://token-cert.dcap.com/v1/client', '/api/payments/datacap.js'),
    c.res,
  );
  c.header('Content-Length', undefined);
};

/** The best compression is slow, so its results are kept. */
function brotli(): MiddlewareHandler {
  const compress = promisify(brotliCompress);
  const compressed = new Map<string, Promise<BodyInit>>();

  return async (c, next) => {
    await next();
    const { status, headers } = c.res;
    const tag = headers.get('ETag');
    const isCompressible = COMPRESSIBLE_CONTENT_TYPE_REGEX.test(headers.get('Content-Type') ?? '');
    if (status !== 200 || !tag || !isCompressible || !c.req.header('Accept-Encoding')?.includes('br')) {
      return;
    }

    const body =
      compressed.get(tag) ??
      c.res
        .arrayBuffer()
        .then(compress)
        .then((packed) => new Uint8Array(packed));
    compressed.set(tag, body);
    c.res = new Response(await body, c.res);
    c.header('Content-Encoding', 'br');
    c.header('Content-Length', undefined);
    c.header('Vary', 'Accept-Encoding');
  };
}
