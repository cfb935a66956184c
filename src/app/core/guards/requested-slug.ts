/** The part of an address between the first slash and the query or fragment, as the brand writes it. */
export function requestedSlug(url: string): string {
  return decodeURIComponent(url.slice(1).split(/[?#]/)[0]);
}
