import { pageSlug } from '@app/core/navigation/route-slugs';

/** The router has decoded it once already. What parts an address stays encoded, and so does what can't be decoded. */
export function readReturnUrl(text: string): string {
  try {
    return decodeURI(text);
  } catch {
    return text;
  }
}

/** Guests with a basket go on with it, unless a group order or the home page waits for them. */
export function returnToOrder(returnUrl: string, locationID: string): string {
  const isMeant = returnUrl === '/' || isForGroupOrder(returnUrl);
  return isMeant ? returnUrl : pageSlug('menu', locationID);
}

/** The guest wanted to start a group order. */
export function isForGroupOrder(returnUrl: string): boolean {
  return returnUrl.includes('group-order');
}
