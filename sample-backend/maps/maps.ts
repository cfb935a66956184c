import { Hono } from 'hono';
import { browserScripts } from '../browser-scripts';
import { places } from '../geocoder/places';

/**
 * Stands in for the maps vendor's script, with a map that draws itself and the address search of `geocoder/`.
 * `script/` holds the code that runs in the browser.
 */
export function maps(): Hono {
  const app = new Hono();
  app.get('/places.json', (c) => c.json(places));
  app.get(
    '/:file{.+\\.js}',
    browserScripts({ entryPoints: ['sample-backend/maps/script/maps.ts'], format: 'esm', splitting: true }),
  );
  return app;
}
