/*
 * Checks with three elements that a block waits for those above it by their place in the page.
 */
import { revealInOrder } from './reveal-in-order';

it('shows a block once those above it have answered', async () => {
  document.body.innerHTML = '<i></i><b></b><u></u>';
  const [top, middle, bottom] = document.body.children as HTMLCollectionOf<HTMLElement>;
  let answer = () => {};
  const late = new Promise<void>((resolve) => (answer = resolve));
  // Listed out of page order on purpose, so the function has to sort by position.
  revealInOrder([
    { element: bottom, place: bottom, answer: Promise.resolve() },
    // Its placeholder still stands in the page.
    { element: document.createElement('p'), place: top, answer: late },
    { element: middle, place: middle, answer: Promise.resolve() },
  ]);
  const hidden = () => [middle, bottom].filter(({ style }) => style.display === 'none');
  // Long enough for settled promises to take effect, but far below the six seconds after which
  // blocks stop waiting.
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(hidden()).toEqual([middle, bottom]);
  answer();
  await vi.waitFor(() => expect(hidden()).toEqual([]));
});
