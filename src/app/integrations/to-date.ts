const dayAndTime = /^(\d{4}-\d\d-\d\d)(?: (\d\d:\d\d(?::\d\d)?)(?: ([+-]\d\d):?(\d\d))?)?$/;

/**
 * Reads "2026-03-14 18:45:00 -0500", which not every browser can, and "2026-03-14". A date without a time is
 * the same day wherever the guest is, so it begins at local midnight.
 */
export function toDate(text: string): Date {
  const [, day, time = '00:00', hours, minutes] = dayAndTime.exec(text) ?? [];
  return new Date(day ? `${day}T${time}${hours ? `${hours}:${minutes}` : ''}` : text);
}

/** Reads the moment at which a token or a code ends. A time without a zone is in UTC. */
export function toExpiry(text: string): Date {
  if (!/[T ]\d+:[\d:.]+( [AP]M)?$/i.test(text)) return toDate(text);
  return new Date(/^\d+-/.test(text) ? `${text.replace(' ', 'T')}Z` : `${text} UTC`);
}
