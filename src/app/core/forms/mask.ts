/** What fits into the places of a mask. "9" is a digit that may be missing. Area codes never begin with the country's 1. */
const places: Record<string, RegExp> = { '0': /\d/, '9': /\d/, N: /[02-9]/, A: /[a-z\d]/i };

/** `applyMask('+1 614 555 0100', '(N00)000-0000')` is "(614)555-0100". What fits nowhere is left out. */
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

/** The letters and digits alone. */
export function withoutMask(text: string): string {
  return text.replace(/[^a-z\d]/gi, '');
}
