export interface InternalLink {
  url: string;
  /** The values as written in the link, not decoded. */
  queryParams: Record<string, string | undefined>;
  /** The part after "#", which may stand before or after the query. */
  fragment?: string;
}

export function parseOutQueryParamsFromInternalLink(link: string): InternalLink {
  const fragment = /#([^?]*)/.exec(link)?.[1];
  const [url, query = ''] = link.replace(/#[^?]*/, '').split('?');
  const pairs = query.split('&').filter(Boolean);
  return { url, queryParams: Object.fromEntries(pairs.map((pair) => pair.split('='))), fragment };
}

/**
 * The full address if the link leads out of the app: to another site, a phone number or an e-mail address.
 */
export function outsideAddress(link: string | null): string | null {
  const address = link?.trim() ?? '';
  if (/^(https?|tel|mailto|sms):/i.test(address)) return address;
  return /^www\./i.test(address) ? `https://${address}` : null;
}
