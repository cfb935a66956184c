import type { Context, MiddlewareHandler } from 'hono';

/** Answers everything as Spendgo does: as Base64, combined with the device's id, and as Base64 again. */
export const scrambledAnswers: MiddlewareHandler = async (c, next) => {
  await next();
  const { status } = c.res;
  const text = Buffer.from(await c.res.arrayBuffer()).toString('base64');
  c.res = undefined;
  c.res = new Response(combine(Buffer.from(text), deviceOf(c)).toString('base64'), { status });
};

/** The token that came with the request; "" if there was none. */
export function tokenOf(c: Context): string {
  const header = Buffer.from(c.req.header('Authorization') ?? '', 'base64');
  const text = Buffer.from(combine(header, deviceOf(c)).toString(), 'base64').toString();
  return text.replace(/^Bearer /, '');
}

function combine(bytes: Buffer, key: string): Buffer {
  return Buffer.from(bytes.map((byte, index) => byte ^ key.charCodeAt(index % key.length)));
}

function deviceOf(c: Context): string {
  return c.req.header('X-Device-ID') || 'unknown';
}
