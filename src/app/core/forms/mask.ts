/** What fits into the places of a mask. "9" is a digit that may be missing. */
const places: Record<string, RegExp> = { '0': /\d/, '9': /\d/, A: /[a-z\d]/i };

/** `applyMask('6145550100', '(000)000-0000')` is "(614)555-0100". What fits nowhere is left out. */
export function applyMask(text: string, mask: string): string {
  // Browsers fill in phone numbers with the country.
  const characters = [...text.replace(/^\s*\+1/, '')];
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

/** The letters and digits alone. */
export function withoutMask(text: string): string {
  return text.replace(/[^a-z\d]/gi, '');
}
