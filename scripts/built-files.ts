import { readFileSync, writeFileSync } from 'node:fs';

/** The build's report on one of its files. */
export interface BuiltFile {
  bytes: number;
  entryPoint?: string;
  /** Those of the files that were merged into this one. */
  entryPoints?: string[];
  imports: { path: string; kind: string }[];
}

const stats = 'www/browser-stats.json';

export type BuiltFiles = Record<string, BuiltFile>;

export function readBuiltFiles(): BuiltFiles {
  return JSON.parse(readFileSync(stats, 'utf8')).outputs;
}

export function writeBuiltFiles(outputs: BuiltFiles): void {
  writeFileSync(stats, JSON.stringify({ outputs }));
}

/** The file with everything that the browser has to load before it can run. */
export function withImports(files: BuiltFiles, name: string, found = new Set<string>()): Set<string> {
  if (found.has(name)) return found;
  found.add(name);
  files[name].imports
    .filter(({ kind }) => kind === 'import-statement')
    .forEach(({ path }) => withImports(files, path, found));
  return found;
}
