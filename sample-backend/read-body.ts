import type { Context } from 'hono';
import { HTTPException } from 'hono/http-exception';

/** The request's JSON; an empty object if it has none. */
export async function readBody<Body>(c: Context): Promise<Body> {
  const text = await c.req.text();
  try {
    return JSON.parse(text || '{}');
  } catch {
    throw new HTTPException(400, { message: 'The request is not valid JSON.' });
  }
}
