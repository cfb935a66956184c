import { Observable, fromEvent, tap } from 'rxjs';

/**
 * In low windows the frame scrolls the page, in all others `main` does. Guests stay at their place all the same when
 * they turn the phone, or when its keyboard opens or closes.
 */
export function keepPlace(frame: HTMLElement): Observable<unknown> {
  const main = frame.querySelector('main')!;
  const findScroller = () => (getComputedStyle(frame).overflowY === 'auto' ? frame : main);
  let scroller = findScroller();
  /** Which part of an element the guest sees, and at which part of the page's height. Null at the top of the page. */
  let place: { element: Element; part: number; height: number } | null = null;

  const remember = () => {
    const { top, height } = scroller.getBoundingClientRect();
    const field = main.querySelector('input:focus, textarea:focus');
    const end = field?.getBoundingClientRect().bottom ?? 0;
    const isTyping = end > top && end < top + height;
    if (!isTyping && !scroller.scrollTop) {
      place = null;
      return;
    }
    // Some pages have a bar that stays at the upper edge.
    const y = isTyping ? end : top + height / 5;
    const element = isTyping ? field! : document.elementFromPoint(innerWidth / 2, y)!;
    // A dialog can lie over the page.
    if (!main.contains(element)) return;
    const box = element.getBoundingClientRect();
    place = { element, part: (y - box.top) / box.height, height: (y - top) / height };
  };

  const follow = () => {
    const last = scroller;
    scroller = findScroller();
    if (scroller === last) return;
    if (!place?.element.isConnected) {
      scroller.scrollTop = 0;
      return;
    }
    const { top, height } = scroller.getBoundingClientRect();
    const box = place.element.getBoundingClientRect();
    scroller.scrollTop += box.top + box.height * place.part - top - height * place.height;
  };

  remember();
  frame.addEventListener('focusin', remember);
  // A page takes no taps when it is new, and until that ends nothing is found in it by its place.
  frame.addEventListener('animationend', remember);
  frame.addEventListener('scroll', ({ target }) => target === scroller && remember(), { capture: true });
  return fromEvent(window, 'resize').pipe(tap(follow));
}
