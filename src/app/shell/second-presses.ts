import { doublePress } from '@app/core/ui/busy-button.component';

/**
 * The second press of a double one is meant for what was there before. So for a moment it must neither press what
 * has taken the place of a tapped button, such as the next line's bin, nor what has got the focus since the last
 * key, such as the dish whose dialog has closed. Enter that is held down presses once.
 */
export function ignoreSecondPresses(): void {
  const { body } = document;
  /** The button that was tapped last, and where. Once it is gone, the one in its place. */
  let tapped: Element | null | undefined;
  let [x, y] = [0, 0];
  let replacedAt = -doublePress;
  /** What the last key has pressed. */
  let pressed: EventTarget | null;
  let focusedAt = 0;

  const ignore = (event: Event) => {
    event.preventDefault();
    event.stopImmediatePropagation();
  };

  const tap = (event: MouseEvent) => {
    const { clientX, clientY, detail, target, timeStamp } = event;
    // Keys and screen readers press without a place.
    if (!detail) return;
    pressed = null;
    const isThere = Math.hypot(clientX - x, clientY - y) < 40;
    if (isThere && timeStamp - replacedAt < doublePress) return ignore(event);
    // A stepper's buttons go on counting, although some vendors renew their line.
    tapped = (target as Element).closest('a, button:not(.ov-repeatable)');
    [x, y] = [clientX, clientY];
    replacedAt = -doublePress;
  };
  const lookAgain = () => {
    if (!tapped || tapped.isConnected) return;
    replacedAt = performance.now();
    tapped = document.elementFromPoint(x, y)?.closest('a, button');
  };

  const pressKey = (event: KeyboardEvent) => {
    const { key, repeat, target, timeStamp } = event;
    const { localName } = target as Element;
    // Whoever moves on first, as with Tab, may press at once.
    if (key !== 'Enter' && key !== ' ') pressed = null;
    else if (key === 'Enter' ? localName === 'textarea' : localName !== 'button') return;
    else if (repeat || (pressed && pressed !== target && timeStamp - focusedAt < doublePress)) ignore(event);
    else pressed = target;
  };

  body.addEventListener('click', tap, true);
  new MutationObserver(lookAgain).observe(body, { childList: true, subtree: true });
  body.addEventListener('keydown', pressKey, true);
  body.addEventListener('focusin', ({ timeStamp }) => (focusedAt = timeStamp));
}
