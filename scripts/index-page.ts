/**
 * Writes a script into the built index page that starts the app, and meanwhile asks for its first data and
 * code (`src/app/core/cms/first-requests.ts`).
 */
import { build } from 'esbuild';
import { readFileSync, rmSync, writeFileSync } from 'node:fs';
import { environment } from '../src/environments/environment.production';
import { readBuiltFiles, withImports } from './built-files';
import { isNamed, openings } from './openings';

const chunks = readBuiltFiles();
rmSync('www/browser-stats.json');

/** The files of pages, by the first part of their address, and of vendors, by their key. */
const files: Record<string, string[]> = {};
/**
 * A page is named after its routes file, and a vendor after its folder, which \2 requires its
 * service's file to repeat. So "/pages/order/menu.routes.ts" gives "menu", and
 * "/integrations/olo/olo-provider.service.ts" gives "olo".
 */
const areas = /\/(?:pages\/[\w-]+\/([\w-]+)\.routes|integrations\/([\w-]+)\/\2-provider\.service)\.ts$/;
for (const area of Object.values(chunks).flatMap(({ entryPoints = [] }) => entryPoints)) {
  const [, page, vendor] = areas.exec(area) ?? [];
  const name = page ?? vendor;
  // The entry itself counts too, so a page without an opening of its own still gets its files.
  if (name) files[name] = filesOf((path) => isNamed(path, openings[name] ?? []) || path === area);
}

const page = readFileSync('www/index.html', 'utf8');
/**
 * If the page has no such tag, taking the match apart throws, and the page stays unwritten.
 */
const [mainScript, main] = /<script src="(main-[^"]+)" type="module"><\/script>/.exec(page)!;

const { outputFiles } = await build({
  stdin: {
    contents: `import { requestFirst } from '@app/core/cms/first-requests';
      requestFirst(${[environment.domainAPI, files, main].map((value) => JSON.stringify(value))}).catch(() => {});`,
    resolveDir: '.',
  },
  bundle: true,
  minify: true,
  write: false,
  target: 'es2021',
});
const script = outputFiles[0].text.trim();
const preload = `<link rel="modulepreload" href="${main}"/>`;
// The second replacement is a function because a "$&" or "$1" in the minified script would count
// as a pattern in a plain string.
writeFileSync(
  'www/index.html',
  page
    .replace(mainScript, '')
    .replace('<base href="/"/>', (base) => `${base}<script>${script}</script>${preload}`),
);
console.log(
  `The index page asks ahead for the opened page and its vendor, one each of: ${Object.keys(files).join(', ')}`,
);

/**
 * Finds the files with a matching entry point and adds what they import, with shared ones once.
 * The main file is left out, as the page preloads it anyway.
 */
function filesOf(isPart: (path: string) => boolean): string[] {
  const parts = Object.keys(chunks).filter((name) => chunks[name].entryPoints?.some(isPart));
  const all = new Set(parts.flatMap((name) => [...withImports(chunks, name)]));
  return [...all].filter((name) => !name.startsWith('main-'));
}
