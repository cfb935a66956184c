/**
 * The characters that each place of a mask takes. "9" is an optional digit, "N" the first digit of an area
 * code, which is never 1.
 */
const places: Record<string, RegExp> = { '0': /\d/, '9': /\d/, N: /[02-9]/, A: /[a-z\d]/i };

/**
 * `applyMask('+1 614 555 0100', '(N00)000-0000')` is "(614)555-0100". Characters that fit nowhere are left
 * out.
 */
export function applyMask(text: string, mask: string): string {
  const characters = [...text];
  let masked = '';
  let separators = '';
  for (const place of mask) {
    const fits = places[place];
    if (!fits) {
      separators += place;
      continue;
    }
    const skipped = characters.findIndex((character) => fits.test(character));
    if (skipped < 0) break;
    const [next] = characters.splice(0, skipped + 1).slice(-1);
    masked += separators + next;
    separators = '';
  }
  return masked;
}

/** Keeps only the letters and digits. */
export function withoutMask(text: string): string {
  return text.replace(/[^a-z\d]/gi, '');
}
