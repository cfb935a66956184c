import type { MiddlewareHandler } from 'hono';

/** Tells browsers how long they may keep a file. Missing files aren't kept. */
export function cacheControl(howLong: (path: string) => string): MiddlewareHandler {
  return async (c, next) => {
    await next();
    if (c.res.ok) {
      c.header('Cache-Control', howLong(c.req.path));
    }
  };
}
