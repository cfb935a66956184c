export interface InternalLink {
  url: string;
  /** As written in the link, without decoding. */
  queryParams: Record<string, string | undefined>;
  /** The place on the page, which may stand before or after the query. */
  fragment?: string;
}

export function parseOutQueryParamsFromInternalLink(link: string): InternalLink {
  const fragment = /#([^?]*)/.exec(link)?.[1];
  const [url, query = ''] = link.replace(/#[^?]*/, '').split('?');
  const pairs = query.split('&').filter(Boolean);
  return { url, queryParams: Object.fromEntries(pairs.map((pair) => pair.split('='))), fragment };
}

/** The full address of what isn't a page of the app: another site, a phone number, an e-mail address. */
export function outsideAddress(link: string): string | null {
  if (/^(https?|tel|mailto|sms):/i.test(link)) return link;
  return /^www\./i.test(link) ? `https://${link}` : null;
}
