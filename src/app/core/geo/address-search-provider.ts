import { timelyFetch } from '@app/core/network/timely-fetch';

/** Finds addresses for a typed text. */
export interface AddressSearchProvider {
  search(text: string): Promise<FoundPlace[]>;
}

export interface FoundPlace {
  latitude: number;
  longitude: number;
  /** The address on one line. */
  label: string;
  /** The service's own record. */
  raw: unknown;
}

export async function readJson<T>(address: string, query: Record<string, string>): Promise<T> {
  const url = new URL(address, document.baseURI);
  for (const [name, value] of Object.entries(query)) url.searchParams.set(name, value);
  const answer = await timelyFetch(url);
  if (!answer.ok) throw new Error(`The address search answered with status ${answer.status}.`);
  return answer.json();
}
