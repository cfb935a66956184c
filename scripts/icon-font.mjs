// The whole icon font would compete with the first pictures. So the style sheet of the built app brings along the
// glyphs that the app and the demo brands name, and the font is downloaded only for others.
import { readFileSync, readdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import subsetFont from 'subset-font';

const font = 'node_modules/bootstrap-icons/font';
const codes = JSON.parse(readFileSync(`${font}/bootstrap-icons.json`, 'utf8'));

const named = ['src/app', 'sample-backend/brands']
  .flatMap((folder) => readdirSync(folder, { recursive: true }).map((file) => join(folder, file)))
  .filter((file) => /\.(ts|html)$/.test(file))
  .flatMap((file) => [
    ...readFileSync(file, 'utf8').matchAll(/(?:\bbi-|'(?:bi-)?)([a-z\d]+(?:-[a-z\d]+)*)\b/g),
  ])
  .map(([, name]) => codes[name])
  .filter(Boolean);
const glyphs = [...new Set(named)].sort((a, b) => a - b);

const subset = await subsetFont(
  readFileSync(`${font}/fonts/bootstrap-icons.woff2`),
  String.fromCodePoint(...glyphs),
  { targetFormat: 'woff2' },
);
const range = glyphs.map((code) => `U+${code.toString(16)}`).join();
const face = `@font-face{font-family:bootstrap-icons;src:url(data:font/woff2;base64,${subset.toString('base64')}) format("woff2");unicode-range:${range}}`;
writeFileSync('www/icons.css', `${readFileSync('www/icons.css', 'utf8')}${face}`);
console.log(`${glyphs.length} icons in ${subset.length} bytes`);
