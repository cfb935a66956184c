/*
 * Turns the brand's collections into lists of rows and serves them from memory. Reading filters
 * the rows by the query, and adding works for the writable collections only. Added rows last as
 * long as this instance.
 */
import { Hono } from 'hono';
import { HTTPException } from 'hono/http-exception';
import type { Brand } from './brand';
import { readBody } from './read-body';

/** Guests can add rows to these collections. */
const writable = ['ratings', 'service_requests'];

/** The brand's CMS. It serves the collections with all related records inside. */
export function cmsItems(brand: Brand): Hono {
  const collections = new Map<string, object[]>(writable.map((name) => [name, []]));
  for (const [name, content] of Object.entries(brand.collections)) {
    // A single record becomes a list of one. The list is always a new one, so added rows don't
    // reach the brand.
    collections.set(name, [content].flat());
  }

  const items = new Hono();

  items.get('/:collection', (c) => {
    const rows = collections.get(c.req.param('collection'));
    if (!rows) {
      throw new HTTPException(404, { message: 'The collection does not exist.' });
    }
    const query = c.req.query();
    const found = rows.filter((row) => matches(row, query));
    return c.json({ data: query['single'] === 'true' ? (found[0] ?? null) : found });
  });

  items.post('/:collection', async (c) => {
    const name = c.req.param('collection');
    const rows = collections.get(name);
    if (!rows || !writable.includes(name)) {
      throw new HTTPException(403, { message: 'Guests may not add to this collection.' });
    }
    // A body with an id of its own keeps it, as it is spread last.
    const row = { id: rows.length + 1, ...(await readBody<object>(c)) };
    rows.push(row);
    return c.json({ data: row });
  });

  return items;
}

/** Applies filters such as `filter[status][eq]=published`. */
function matches(row: object, query: Record<string, string>): boolean {
  return Object.entries(query).every(([key, wanted]) => {
    // Other parameters, such as single, give no field and so exclude nothing. Values are compared
    // as text: 301 matches '301'.
    const field = /^filter\[(\w+)\]\[eq\]$/.exec(key)?.[1];
    return !field || String(row[field as keyof typeof row]) === wanted;
  });
}
