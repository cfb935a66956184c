/**
 * Fails if the first download is larger than its budget. It consists of all files that the built index page
 * names, with their imports.
 */
import { existsSync, readFileSync } from 'node:fs';
import { brotliCompressSync } from 'node:zlib';

/**
 * In bytes after compression: 157.5 kB, at 1000 bytes each.
 */
const budget = 157_500;

const files = new Set<string>();
const page = readFileSync('www/index.html', 'utf8');
for (const [, address] of page.matchAll(/<(?:script|link)\b[^>]*?\b(?:src|href)="([^"]+\.(?:js|css))"/g)) {
  follow(address.replace(/^\//, ''));
}

function follow(file: string) {
  // A file counts once however many others import it, and modules that import each other don't
  // loop forever.
  if (files.has(file) || !existsSync(`www/${file}`)) return;
  files.add(file);
  if (!file.endsWith('.js')) return;
  // No parenthesis may stand between the keyword and the path, so `import{a}from"./b.js"` is
  // followed, but `import("./b.js")`, which loads later, is not.
  for (const [, neighbour] of read(file).matchAll(/\b(?:import|export)\b[^"'()]*"\.\/([^"]+\.js)"/g)) {
    follow(neighbour);
  }
}

function read(file: string) {
  return readFileSync(`www/${file}`, 'utf8');
}

/**
 * Each file is compressed by itself, as it is downloaded by itself.
 */
const sizes = [...files].map((file) => ({ file, size: brotliCompressSync(read(file)).length }));
const total = sizes.reduce((sum, { size }) => sum + size, 0);
const kB = (size: number) => `${(size / 1000).toFixed(1)} kB`;

console.log(`First download: ${kB(total)} of ${kB(budget)} (brotli, ${files.size} files)`);
if (total > budget) {
  for (const { file, size } of sizes.sort((a, b) => b.size - a.size)) {
    console.log(`${kB(size).padStart(10)}  ${file}`);
  }
  process.exitCode = 1;
}
