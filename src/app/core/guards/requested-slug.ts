/** The part of an address between the first slash and the query or fragment. */
export function requestedSlug(url: string): string {
  return url.slice(1).split(/[?#]/)[0];
}
