import type { MiddlewareHandler } from 'hono';

/** Tells browsers how long to keep a file that was found. */
export function cacheControl(howLong: (path: string) => string): MiddlewareHandler {
  return async (c, next) => {
    await next();
    if (c.res.ok) {
      c.header('Cache-Control', howLong(c.req.path));
    }
  };
}
