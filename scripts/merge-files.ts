/**
 * Merges built files that are loaded together. By itself the build makes a file for every combination of
 * pages that share some code, hundreds in all. On a phone's connection the requests for them would take
 * longer than the code itself.
 */
import { existsSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { rolldown } from 'rolldown';
import { BuiltFiles, readBuiltFiles, withImports, writeBuiltFiles } from './built-files';
import { groupFiles } from './group-files';
import { isNamed, openings } from './openings';

/** How much more the speed of the listed openings counts than that of any other file on demand. */
const weight = 20;

const built = readBuiltFiles();
const main = Object.keys(built).find((name) => built[name].entryPoint === 'src/main.ts')!;
const groups = nameGroups();

const hasSourceMaps = existsSync(`www/${main}.map`);
const read = (path: string) => readFileSync(path, 'utf8');
const bundle = await rolldown({
  input: { main },
  cwd: `${process.cwd()}/www`,
  preserveEntrySignatures: false,
  checks: { bundlerTimings: false },
  plugins: hasSourceMaps && [
    { name: 'source-maps', load: (id) => ({ code: read(id), map: read(`${id}.map`) }) },
  ],
});
const { output } = await bundle.write({
  dir: '.',
  sourcemap: hasSourceMaps,
  minify: { mangle: true, compress: false },
  entryFileNames: '[name]-[hash].js',
  // The first file names them all, and blockers take a name such as "flybuy" for a tracker.
  chunkFileNames: 'part-[hash].js',
  // Chromium then compiles the first file while it downloads, not function by function at their first calls.
  postBanner: ({ isEntry }) => (isEntry ? '//# allFunctionsCalledOnLoad' : ''),
  codeSplitting: {
    // Groups never depend on each other in a circle, so each can be limited to its own files.
    includeDependenciesRecursively: false,
    // What the first file needs has no group of its own and joins it. It would be split again otherwise.
    groups: [{ name: (id) => groups.get(fileName(id)) ?? 'main' }],
  },
});
await bundle.close();

const merged = output.filter((file) => file.type === 'chunk');
const files: BuiltFiles = {};
for (const { fileName: name, code, moduleIds, imports, dynamicImports } of merged) {
  files[name] = {
    bytes: code.length,
    entryPoints: moduleIds.flatMap((id) => built[fileName(id)]?.entryPoint ?? []),
    imports: [
      ...imports.map((path) => ({ path, kind: 'import-statement' })),
      ...dynamicImports.map((path) => ({ path, kind: 'dynamic-import' })),
    ],
  };
}
writeBuiltFiles(files);

const replaced = Object.keys(built).filter((name) => name === main || /^chunk-.+\.js$/.test(name));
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
function nameGroups(): Map<string, string> {
  const start = withImports(built, main);
  const onDemand = Object.keys(built).filter((name) => name.startsWith('chunk-') && built[name].entryPoint);
  const often = Object.values(openings).map((names) => {
    const entries = onDemand.map((name) => built[name].entryPoint!);
    const unknown = names.find((name) => !entries.some((path) => isNamed(path, [name])));
    if (unknown) throw new Error(`No file that loads on demand is called ${unknown}`);
    return { files: onDemand.filter((name) => isNamed(built[name].entryPoint!, names)), weight };
  });
  const listed = new Set(often.flatMap(({ files }) => files));
  const others = onDemand.filter((name) => !listed.has(name)).map((name) => ({ files: [name], weight: 1 }));

  return new Map(
    groupFiles(built, start, [...often, ...others]).flatMap((files, index) => {
      const entry = files.map((name) => built[name].entryPoint).find((path) => !!path);
      const [name] = /[\w-]+(?=[^/]*$)/.exec(entry ?? 'shared')!;
      return files.map((file): [string, string] => [file, `${name}-${index}`]);
    }),
  );
}

function fileName(id: string): string {
  return id.slice(id.lastIndexOf('/') + 1);
}
