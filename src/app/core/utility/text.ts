import { Address } from '@app/records/location';

type Text = string | null | undefined;

/** The CSS classes of an icon of the icon font. */
export function iconClass(name: Text): string {
  return name ? `bi bi-${name}` : '';
}

/** Capitalizes the first letter of each word, and makes the others small. */
export function capitalize(text: Text): string {
  return (text ?? '').replace(/[\p{L}\p{M}\p{N}_'’]+/gu, (word) => {
    const [first, ...others] = word;
    return first.toUpperCase() + others.join('').toLowerCase();
  });
}

/** Hides all but the last four digits. Null if the number isn't as long as a card's. */
export function maskCardNumber(number: Text): string | null {
  const hidden = { 15: '**** ****** *', 16: '**** **** **** ' }[number?.length ?? 0];
  return hidden ? hidden + number!.slice(-4) : null;
}

/** Turns "2065550199" into "(206) 555-0199". Numbers of another length stay as they are. */
export function formatPhone(phone: Text | number): string {
  const text = String(phone ?? '');
  const digits = text.trim().replace(/^\+/, '');
  const [, country, area, start, end] =
    /^(\d?)(\d{3})(\d{3})(\d{4})$/.exec(digits) ?? /^(\d{3})(\d{2})(\d{3})(\d{4})$/.exec(digits) ?? [];
  return area ? `${country} (${area}) ${start}-${end}`.trim() : text;
}

/** Turns "Ann" into "Ann's" and "James" into "James'". */
export function possessive(name: Text): string {
  if (!name) return '';
  return name + (name.toLowerCase().endsWith('s') ? "'" : "'s");
}

export function truncate(text: Text, limit = 50): string {
  // Counts characters instead of code units, since an emoji has two of these.
  const characters = [...(text ?? '')];
  return characters.length > limit ? `${characters.slice(0, limit).join('')}…` : (text ?? '');
}

export function streetAddress({ address1, address2 }: Pick<Address, 'address1' | 'address2'>): string {
  return [address1, address2].filter(Boolean).join(', ');
}
