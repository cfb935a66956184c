import { timelyFetch } from './timely-fetch';

/** Whether the app's own site answers, whatever the device thinks of its connection. */
export async function isSiteThere(): Promise<boolean> {
  try {
    return (await timelyFetch(document.baseURI, { method: 'HEAD', cache: 'no-store' })).ok;
  } catch {
    return false;
  }
}
