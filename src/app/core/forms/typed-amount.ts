/**
 * What the guest has typed so far, without anything that no amount of money has. Commas stay, since only the
 * digits after them tell what they mean.
 */
export function tidyAmount(text: string): string {
  return /^\$?\d*(,\d{0,3})*(\.\d{0,2})?/.exec(text.replace(/[^\d.,$]/g, ''))![0];
}

/**
 * The typed amount with a point, such as "1234.5" for "$1,234.50". A comma before the last one or two digits
 * is a point, too, as most European keyboards have it.
 */
export function plainAmount(text: string): string {
  return text
    .replace(/[$\s]/g, '')
    .replace(/,(\d{1,2})$/, '.$1')
    .replace(/,/g, '');
}
