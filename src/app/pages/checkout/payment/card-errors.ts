/** The error messages for the fields of a new card, by the names of their controls. */
export function cardErrors(zipLabel: string, isAtTable: boolean) {
  const errors = {
    ccName: { required: 'Cardholder name required.', pattern: 'Invalid name.' },
    ccNumber: { required: 'Card number required.', minlength: 'Invalid card number.' },
    ccExpiration: { required: 'Expiration date required.', pattern: 'Invalid expiration date (MM/YY).' },
    ccCVV: { required: 'CVV required.', minlength: 'Invalid CVV.' },
    ccZip: { required: `${zipLabel} required.`, minlength: `Invalid ${zipLabel}.` },
    ccStreetAddress: { required: 'Billing street address required.' },
    ccCity: { required: 'City required.' },
  };
  if (!isAtTable) return errors;
  for (const each of Object.values<Record<string, string>>(errors)) {
    for (const [kind, text] of Object.entries(each)) each[kind] = toTableText(text);
  }
  return errors;
}

/** Turns "City required." into "City Required", as tables show it. */
function toTableText(text: string): string {
  return text.replace(/\.$/, '').replace(/\b[a-z]/g, (letter) => letter.toUpperCase());
}
