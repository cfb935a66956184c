export interface LiveBlock {
  element: HTMLElement;
  /** Stands in the page until the block replaces it. */
  place: HTMLElement;
  /** Settles when the block shows its content, or has none. */
  answer: Promise<unknown>;
}

/** After this many milliseconds a block no longer waits for those above it. */
const patience = 6000;

/**
 * Shows blocks from top to bottom, so that a late one doesn't push down others that the guest is already
 * reading. The answer comes when the last one shows.
 */
export function revealInOrder(blocks: LiveBlock[]): Promise<unknown> {
  const position = ({ element, place }: LiveBlock) => (element.isConnected ? element : place);
  const isAbove = (one: LiveBlock, other: LiveBlock) =>
    position(one).compareDocumentPosition(position(other)) & Node.DOCUMENT_POSITION_FOLLOWING;
  const isLate = new Promise((resolve) => setTimeout(resolve, patience));

  let above: Promise<unknown> = Promise.resolve();
  for (const { element, answer } of blocks.sort((one, other) => (isAbove(one, other) ? -1 : 1))) {
    element.style.display = 'none';
    Promise.race([above, isLate]).then(() => (element.style.display = ''));
    above = Promise.all([above, answer]);
  }
  return Promise.race([above, isLate]);
}
