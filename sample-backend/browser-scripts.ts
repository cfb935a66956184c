/*
 * Bundles scripts with esbuild in memory and serves them by file name, without writing to disk.
 */
import type { BuildOptions } from 'esbuild';
import type { Context } from 'hono';

/**
 * Serves scripts for the browser. They are bundled when they are first asked for: `app.get('/:file',
 * browserScripts({ ... }))`.
 */
export function browserScripts(options: BuildOptions) {
  let files: Promise<Map<string, Uint8Array<ArrayBuffer>>> | undefined;
  return async (c: Context) => {
    // Keeps the promise rather than its result, so requests that arrive during the first build
    // wait for the same one.
    files ??= bundle(options);
    const file = (await files).get(c.req.path.slice(c.req.path.lastIndexOf('/') + 1));
    return file ? c.body(file, 200, { 'Content-Type': 'text/javascript' }) : c.notFound();
  };
}

async function bundle(options: BuildOptions) {
  const { build } = await import('esbuild');
  const { outputFiles } = await build({
    ...options,
    bundle: true,
    minify: true,
    write: false,
    outdir: '.',
    loader: { '.css': 'text' },
  });
  // The handler looks for the last part of the request path, so folders are cut off here, too.
  return new Map(
    outputFiles!.map(({ path, contents }) => [
      path.slice(path.lastIndexOf('/') + 1),
      contents as Uint8Array<ArrayBuffer>,
    ]),
  );
}
