export interface InternalLink {
  url: string;
  /** As written in the link, without decoding. */
  queryParams: Record<string, string | undefined>;
}

export function parseOutQueryParamsFromInternalLink(link: string): InternalLink {
  const [url, query = ''] = link.split('?');
  const pairs = query.split('&').filter(Boolean);
  return { url, queryParams: Object.fromEntries(pairs.map((pair) => pair.split('='))) };
}
