/**
 * Writes a script into the built index page that starts the app, and meanwhile asks for its first data and
 * code (`src/app/core/cms/first-requests.ts`).
 */
import { build } from 'esbuild';
import { readFileSync, rmSync, writeFileSync } from 'node:fs';
import { environment } from '../src/environments/environment.production';
import { readBuiltFiles, withImports } from './built-files';

const chunks = readBuiltFiles();
rmSync('www/stats.json');

/** The files of pages and vendors by the names of their folders, such as "locations" and "olo". */
const files = Object.fromEntries(
  Object.entries(chunks).flatMap(([name, { inputs }]) =>
    Object.keys(inputs)
      .map((input) =>
        /\/(?:pages|integrations)\/([\w-]+)\/\1(?:\.routes|-provider\.service)\.ts$/.exec(input),
      )
      .filter((match) => !!match)
      .map(([, folder]) => [
        folder,
        [...withImports(chunks, name)].filter((file) => !file.startsWith('main-')),
      ]),
  ),
);

const page = readFileSync('www/index.html', 'utf8');
const moduleScript = /<script src="([^"]+)" type="module"><\/script>/g;
const appScripts = [...page.matchAll(moduleScript)].map(([, file]) => file);

const { outputFiles } = await build({
  stdin: {
    contents: `import { requestFirst } from '@app/core/cms/first-requests';
      requestFirst(${[environment.domainAPI, files, appScripts].map((value) => JSON.stringify(value))}).catch(() => {});`,
    resolveDir: '.',
  },
  bundle: true,
  minify: true,
  write: false,
  target: 'es2022',
});
const script = outputFiles[0].text.trim();
const preloads = appScripts.map((file) => `<link rel="modulepreload" href="${file}"/>`).join('');
writeFileSync(
  'www/index.html',
  page
    .replace(moduleScript, '')
    .replace('<base href="/"/>', (base) => `${base}<script>${script}</script>${preloads}`),
);
console.log(`The index page asks ahead for ${Object.keys(files).join(', ')} (${script.length} bytes)`);
