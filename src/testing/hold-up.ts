/** Holds these requests back until the returned function is called. */
export function holdUp(address: RegExp): () => void {
  const request = globalThis.fetch;
  let release = () => {};
  const released = new Promise<void>((resolve) => (release = resolve));
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (asked, init) => {
    if (address.test(String(asked))) await released;
    return request(asked, init);
  });
  return release;
}
