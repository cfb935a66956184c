/**
 * Merges built files that are loaded together. By itself the build makes a file for every combination of
 * pages that share some code, hundreds in all. On a phone's connection the requests for them would take
 * longer than the code itself.
 */
import { existsSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { rolldown } from 'rolldown';
import { BuiltFiles, readBuiltFiles, withImports, writeBuiltFiles } from './built-files';

/**
 * Groups of source files that the app loads on demand. Code that none of them needs stays in the files that
 * the build has made.
 */
const openings = {
  home: /\/brochure\.routes/,
  locations: /\/locations\.routes/,
  menu: /\/(menu\.routes|category\.component|product-card\.component)/,
  product: /\/(product\.component|cart\.routes)/,
  checkout: /\/(checkout\.routes|checkout-page\.component|confirmation\.routes)/,
  account: /\/user\.routes/,
  question: /\/(order-start\/order-type|ng-bootstrap-modal|opened-content|back-button)/,
  frame: /\/(app\/chrome\/|core\/ui\/ionic|@ionic\/core\/)/,
  basket: /\/app\/store\/order\//,
  olo: /\/integrations\/olo\//,
};

/** If several openings share less code than this, it all goes into one file. */
const smallBytes = 5000;

const built = readBuiltFiles();
const main = Object.keys(built).find((name) => built[name].entryPoint === 'src/main.ts')!;
const groups = findGroups();

const hasSourceMaps = existsSync(`www/${main}.map`);
const read = (path: string) => readFileSync(path, 'utf8');
const bundle = await rolldown({
  input: { main },
  cwd: `${process.cwd()}/www`,
  preserveEntrySignatures: false,
  plugins: hasSourceMaps && [
    { name: 'source-maps', load: (id) => ({ code: read(id), map: read(`${id}.map`) }) },
  ],
});
const { output } = await bundle.write({
  dir: '.',
  sourcemap: hasSourceMaps,
  minify: { mangle: true, compress: false },
  entryFileNames: '[name]-[hash].js',
  chunkFileNames: ({ name }) => `${name.replace(/-[A-Z\d]{8}$/, '')}-[hash].js`,
  codeSplitting: {
    // Groups never depend on each other in a circle, so each can be limited to its own files.
    includeDependenciesRecursively: false,
    groups: [{ name: (id) => groups.get(fileName(id)) ?? null }],
  },
});
await bundle.close();

const merged = output.filter((file) => file.type === 'chunk');
const files: BuiltFiles = {};
for (const { fileName: name, code, moduleIds, imports, dynamicImports } of merged) {
  files[name] = {
    bytes: code.length,
    inputs: Object.assign({}, ...moduleIds.map((id) => built[fileName(id)]?.inputs)),
    imports: [
      ...imports.map((path) => ({ path, kind: 'import-statement' })),
      ...dynamicImports.map((path) => ({ path, kind: 'dynamic-import' })),
    ],
  };
}
writeBuiltFiles(files);

const replaced = Object.keys(built).filter((name) => name === main || name.startsWith('chunk-'));
replaced.forEach((name) => {
  rmSync(`www/${name}`);
  rmSync(`www/${name}.map`, { force: true });
});
const { fileName: newMain } = merged.find(({ isEntry }) => isEntry)!;
writeFileSync(
  'www/index.html',
  read('www/index.html')
    .replace(/<link rel="modulepreload"[^>]*>/g, '')
    .replace(main, newMain),
);
console.log(`${replaced.length} files became ${merged.length}`);

/** Maps the names of the built files to those of the merged ones. */
function findGroups(): Map<string, string> {
  const start = withImports(built, main);
  const openedBy = new Map<string, Set<string>>();
  for (const [opening, parts] of Object.entries(openings)) {
    const loaded = Object.keys(built).filter((name) => parts.test(built[name].entryPoint ?? ''));
    if (!loaded.length) throw new Error(`No file that loads on demand is called ${parts}`);
    for (const name of new Set(loaded.flatMap((file) => [...withImports(built, file)]))) {
      if (!start.has(name)) openedBy.set(name, (openedBy.get(name) ?? new Set()).add(opening));
    }
  }

  const sizes: Record<string, number> = {};
  const groups = new Map([...openedBy].map(([name, openings]) => [name, [...openings].join('-')]));
  groups.forEach((group, name) => (sizes[group] = (sizes[group] ?? 0) + built[name].bytes));
  const isSmall = (name: string) =>
    start.has(name) || (openedBy.get(name)!.size > 1 && sizes[groups.get(name)!] < smallBytes);
  const shared = [...groups.keys()].filter((name) => [...withImports(built, name)].every(isSmall));
  return new Map([...groups, ...shared.map((name): [string, string] => [name, 'shared'])]);
}

function fileName(id: string): string {
  return id.slice(id.lastIndexOf('/') + 1);
}
