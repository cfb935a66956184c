import { Address } from '@app/integrations/records/location';

type Text = string | null | undefined;

/** The classes of a glyph of the icon font. */
export function iconClass(name: Text): string {
  return name ? `bi bi-${name}` : '';
}

/** Each word with a capital first letter and small others. */
export function capitalize(text: Text): string {
  return (text ?? '').replace(/[\p{L}\p{M}\p{N}_'’]+/gu, (word) => {
    const [first, ...others] = word;
    return first.toUpperCase() + others.join('').toLowerCase();
  });
}

/** Only the last four digits can be read; null for what isn't as long as a card number. */
export function maskCardNumber(number: Text): string | null {
  const hidden = { 15: '**** ****** *', 16: '**** **** **** ' }[number?.length ?? 0];
  return hidden ? hidden + number!.slice(-4) : null;
}

/** "2065550199" becomes "(206) 555-0199". What isn't a number that we know how to write stays. */
export function formatPhone(phone: Text | number): string {
  const text = String(phone ?? '');
  const digits = text.trim().replace(/^\+/, '');
  const [, country, area, start, end] =
    /^(\d?)(\d{3})(\d{3})(\d{4})$/.exec(digits) ?? /^(\d{3})(\d{2})(\d{3})(\d{4})$/.exec(digits) ?? [];
  return area ? `${country} (${area}) ${start}-${end}`.trim() : text;
}

/** "Ann" becomes "Ann's", "James" becomes "James'". */
export function possessive(name: Text): string {
  if (!name) return '';
  return name + (name.toLowerCase().endsWith('s') ? "'" : "'s");
}

export function truncate(text: Text, limit = 50): string {
  // An emoji takes two places of a string, but it is one character.
  const characters = [...(text ?? '')];
  return characters.length > limit ? `${characters.slice(0, limit).join('')}…` : (text ?? '');
}

export function streetAddress({ address1, address2 }: Pick<Address, 'address1' | 'address2'>): string {
  return [address1, address2].filter(Boolean).join(', ');
}
