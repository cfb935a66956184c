import { timelyFetch } from './timely-fetch';

/** Asks the app's own site, since devices can be wrong about their connection. */
export async function isSiteThere(): Promise<boolean> {
  try {
    return (await timelyFetch(document.baseURI, { method: 'HEAD', cache: 'no-store' })).ok;
  } catch {
    return false;
  }
}
