/** Milliseconds after which a question without an answer counts as lost. */
export const patience = 15_000;

/** `fetch`, but a host that never answers is a failure, as a lost connection is. */
export async function timelyFetch(address: string | URL, init?: RequestInit): Promise<Response> {
  const controller = new AbortController();
  const timer = setTimeout(() => controller.abort(), patience);
  try {
    return await fetch(address, { ...init, signal: controller.signal });
  } finally {
    clearTimeout(timer);
  }
}
