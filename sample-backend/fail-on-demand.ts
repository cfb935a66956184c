import type { Hono } from 'hono';
import type { ContentfulStatusCode } from 'hono/utils/http-status';
import { readBody } from './read-body';

interface Failure {
  /** A regular expression for method and path, such as "POST .*\/baskets\/create". */
  call: string;
  status: ContentfulStatusCode;
  body: object;
  count: number;
}

/**
 * Lets tests see how the app deals with a failing server: `POST /api/test/fail` with `{ call:
 * 'items/branding', status: 503, count: 2 }` makes the next two matching calls fail. Only `call` is required. With `count: 0`
 * this call fails no more.
 */
export function failOnDemand(api: Hono): void {
  const failures: Failure[] = [];

  api.post('/test/fail', async (c) => {
    const asked = await readBody<Partial<Failure> & Pick<Failure, 'call'>>(c);
    if (asked.count === 0)
      failures.filter(({ call }) => call === asked.call).forEach((each) => (each.count = 0));
    failures.push({ status: 500, body: { message: 'Failed on demand.' }, count: 1, ...asked });
    return c.body(null, 204);
  });

  api.use(async (c, next) => {
    const call = `${c.req.method} ${c.req.path}`;
    const failure = failures.find((each) => each.count > 0 && new RegExp(each.call).test(call));
    if (!failure) {
      return next();
    }
    failure.count--;
    return c.json(failure.body, failure.status);
  });
}
