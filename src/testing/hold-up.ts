/** Holds these requests back until the returned function is called. */
export function holdUp(address: RegExp): () => void {
  const { fetch } = globalThis;
  // The requests may be held up already.
  const request = (vi.isMockFunction(fetch) && fetch.getMockImplementation()) || fetch;
  let release = () => {};
  const released = new Promise<void>((resolve) => (release = resolve));
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (asked, init) => {
    if (address.test(String(asked))) await released;
    return request(asked, init);
  });
  return release;
}

/** Waits for such a request. Only after `holdUp()`. */
export async function untilAsked(address: RegExp): Promise<void> {
  const isAsked = () => vi.mocked(fetch).mock.calls.some(([asked]) => address.test(String(asked)));
  await vi.waitFor(() => expect(isAsked()).toBe(true));
}
