/**
 * Writes into the built index page what asks for the app's first data and code while the app itself is downloaded
 * (`src/app/core/cms/first-requests.ts`).
 */
import { build } from 'esbuild';
import { readFileSync, rmSync, writeFileSync } from 'node:fs';
import { environment } from '../src/environments/environment.production';
import { readBuiltFiles, withImports } from './built-files';

const chunks = readBuiltFiles();
rmSync('www/stats.json');

/** The pages' and vendors' files by the names of their folders, such as "locations" and "olo". */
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

const { outputFiles } = await build({
  stdin: {
    contents: `import { requestFirst } from '@app/core/cms/first-requests';
      requestFirst(${JSON.stringify(environment.domainAPI)}, ${JSON.stringify(files)}).catch(() => {});`,
    resolveDir: '.',
  },
  bundle: true,
  minify: true,
  write: false,
  target: 'es2022',
});
const page = readFileSync('www/index.html', 'utf8');
const script = outputFiles[0].text.trim();
writeFileSync(
  'www/index.html',
  page.replace('<base href="/"/>', (base) => `${base}<script>${script}</script>`),
);
console.log(`The index page asks ahead for ${Object.keys(files).join(', ')} (${script.length} bytes)`);
