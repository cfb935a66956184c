/** Takes these parts of the page from the keyboard and screen readers. The answer gives them back. */
export function makeInert(parts: Iterable<HTMLElement>): () => void {
  const covered = [...parts].filter((part) => !part.inert);
  covered.forEach((part) => (part.inert = true));
  return () => covered.forEach((part) => (part.inert = false));
}
