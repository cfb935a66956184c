import { readFileSync, writeFileSync } from 'node:fs';

/** Lines that a file of a project needs. */
export interface Entry {
  /** They go before the first match, which begins a line. */
  before: RegExp;
  /** If the file has this text, somebody has written them by hand. */
  unless: string;
  lines: string;
}

const begin = 'Set by "npm run phone"';
const end = 'End of what it sets';
const earlierEntries = new RegExp(`^.*${begin}[^]*?${end}.*\\n`, 'gm');
const betweenEntries = new RegExp(`^.*${end}.*\\n.*${begin}.*\\n`, 'gm');

/** Puts the entries into a file in place of those of an earlier run. Everything else there stays. */
export function putEntries(file: string, entries: Entry[]): void {
  const own = readFileSync(file, 'utf8').replace(earlierEntries, '');
  const missing = entries.filter(({ unless }) => !own.includes(unless));
  const text = missing.reduce((all, entry) => withEntry(all, entry, file), own);
  writeFileSync(file, text.replace(betweenEntries, ''));
}

function withEntry(text: string, { before, lines }: Entry, file: string): string {
  const place = text.search(before);
  if (place < 0) throw new Error(`${file} has no ${before} any more. Put in by hand:\n${lines}`);

  const indent = /^ */.exec(lines)![0];
  const comment = (words: string) => indent + (file.endsWith('.xml') ? `<!-- ${words} -->` : `// ${words}`);
  return `${text.slice(0, place)}${comment(begin)}\n${lines}\n${comment(end)}\n${text.slice(place)}`;
}

/** Sets a version in a file. If somebody has raised it further by hand, that stays. */
export function raise(file: string, name: string, version: string): void {
  const places = new RegExp(`(?<=\\b${name}\\W+)[\\d.]+`, 'g');
  const higher = (present: string) =>
    present.localeCompare(version, 'en', { numeric: true }) > 0 ? present : version;
  writeFileSync(file, readFileSync(file, 'utf8').replace(places, higher));
}
