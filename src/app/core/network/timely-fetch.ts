/** After this many milliseconds without an answer, a request counts as lost. */
export const patience = 15_000;

/** The same for requests that change something. */
export const changePatience = 60_000;

/** The same for payments. Banks and guests at a card reader can be slow. */
export const paymentPatience = 180_000;

/** Like `fetch`, but also fails if the host never answers. */
export async function timelyFetch(address: string | URL, init?: RequestInit): Promise<Response> {
  const controller = new AbortController();
  const timer = setTimeout(() => controller.abort(), patience);
  try {
    return await fetch(address, { ...init, signal: controller.signal });
  } finally {
    clearTimeout(timer);
  }
}
