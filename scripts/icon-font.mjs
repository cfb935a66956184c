// The whole icon font with its thousands of classes would slow down the first page. The built app therefore
// first loads a style sheet with only the icons that the app and the demo brands name. The others follow
// later, and their font only when it is needed.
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
const icons = Object.entries(codes).filter(([, code]) => named.includes(code));
const glyphs = [...new Set(named)].sort((a, b) => a - b);

const subset = await subsetFont(
  readFileSync(`${font}/fonts/bootstrap-icons.woff2`),
  String.fromCodePoint(...glyphs),
  { targetFormat: 'woff2' },
);
const all = readFileSync('www/icons.css', 'utf8');
// An icon's line is as high as in the font that has the blank. With another font than this one, it would move
// when that arrives.
const range = [0x20, ...glyphs].map((code) => `U+${code.toString(16)}`).join();
const face = `@font-face{font-family:bootstrap-icons;src:url(data:font/woff2;base64,${subset.toString('base64')}) format("woff2");unicode-range:${range}}`;
const [common] = /\.bi:before,.*?}/.exec(all);
const rules = icons.map(([name, code]) => `.bi-${name}:before{content:"\\${code.toString(16)}"}`).join('');
writeFileSync('www/icons.css', face + common + rules);
writeFileSync('www/more-icons.css', all + face);
console.log(`${glyphs.length} icons in ${subset.length} bytes`);
