import { postalLetters, zipRanges } from './postal-regions';

/** The US state or Canadian province of a ZIP or postal code; "" if there is none. */
export function getStateCodeFromZip(code: string | null | undefined): string {
  if (!code) return '';
  const zip = parseInt(code, 10);
  const state = zipRanges.find(([, from, to]) => from <= zip && zip <= to)?.[0];
  return state ?? Object.keys(postalLetters).find((key) => postalLetters[key].includes(code[0])) ?? '';
}
