/** Tries again until the check passes; long enough for a small machine that builds at the same time. */
export function eventually<T>(check: () => T): Promise<T> {
  return vi.waitFor(check, { timeout: 5000 });
}
