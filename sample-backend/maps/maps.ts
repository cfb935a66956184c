import { Hono } from 'hono';
import { places } from '../geocoder/places';

/**
 * Stands in for the maps vendor's script: a map that draws itself, and the address search of `geocoder/`.
 * `script/` holds what runs in the browser.
 */
export function maps(): Hono {
  const app = new Hono();
  let files: Promise<Map<string, Uint8Array<ArrayBuffer>>> | undefined;

  app.get('/places.json', (c) => c.json(places));

  app.get('/:file{.+\\.js}', async (c) => {
    files ??= bundle();
    const file = (await files).get(c.req.param('file'));
    return file ? c.body(file, 200, { 'Content-Type': 'text/javascript' }) : c.notFound();
  });

  return app;
}

async function bundle() {
  const { build } = await import('esbuild');
  const { outputFiles } = await build({
    entryPoints: ['sample-backend/maps/script/maps.ts'],
    bundle: true,
    splitting: true,
    format: 'esm',
    minify: true,
    write: false,
    outdir: '.',
    loader: { '.css': 'text' },
  });
  return new Map(
    outputFiles.map(({ path, contents }) => [
      path.slice(path.lastIndexOf('/') + 1),
      contents as Uint8Array<ArrayBuffer>,
    ]),
  );
}
