/*
 * Answers one route with a brand's products dressed up as media posts. The token in the query
 * picks the brand, and an unknown one gets status 400. Products without an image are dropped
 * first, so ids and links count only the posts that are left.
 */
import { Hono } from 'hono';
import { HTTPException } from 'hono/http-exception';
import type { Brand } from './brand';

/**
 * Stands in for Instagram. A brand's token is its project key, and its posts are pictures of its products.
 */
export function instagram(brands: Brand[]): Hono {
  const api = new Hono();
  api.get('/me/media', (c) => {
    const brand = brands.find(({ projectKey }) => projectKey === c.req.query('access_token'));
    if (!brand) throw new HTTPException(400, { message: 'Invalid OAuth access token.' });

    const products = brand.collections.products.filter(({ image }) => image);
    const data = products.slice(0, Number(c.req.query('limit') ?? 25)).map(({ name, image }, index) => {
      const picture = image!.data.full_url;
      const post = { id: `${index}`, caption: name, username: brand.projectKey };
      const permalink = `https://www.instagram.com/p/${index}/`;
      // The second post becomes a video whose picture moves to `thumbnail_url`, so a feed of two
      // or more holds both shapes.
      return index === 1
        ? { ...post, permalink, media_type: 'VIDEO', media_url: '', thumbnail_url: picture }
        : { ...post, permalink, media_type: 'IMAGE', media_url: picture };
    });
    return c.json({ data });
  });
  return api;
}
