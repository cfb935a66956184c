import { Observable, debounceTime, fromEvent, merge, startWith, tap } from 'rxjs';

/**
 * Guests stay at their place when they turn the phone, or when its keyboard opens or closes. In low windows the frame
 * scrolls the page, in all others `main` does, and some pages scroll by themselves.
 */
export function keepPlace(frame: HTMLElement): Observable<unknown> {
  const main = frame.querySelector('main')!;
  const findRange = ({ scrollHeight, clientHeight }: Element) => scrollHeight - clientHeight;
  /** What scrolls the page. The frame can scroll the bars away above it, and a page can hold small lists. */
  const findScroller = (element: Element) => {
    let scroller: Element = frame;
    for (let box = element; box !== frame; box = box.parentElement!) {
      const isLonger = findRange(box) > findRange(scroller);
      if (isLonger && /auto|scroll/.test(getComputedStyle(box).overflowY)) scroller = box;
    }
    return scroller;
  };
  const findShape = () => `${frame.clientWidth} ${getComputedStyle(frame).overflowY}`;
  let shape = findShape();
  /** Which part of an element the guest sees, and at which part of the scroller's height. Null at the top of the page. */
  let place: { element: Element; part: number; height: number } | null = null;

  const remember = () => {
    const { top: start, bottom } = frame.getBoundingClientRect();
    const top = Math.max(start, main.getBoundingClientRect().top);
    const field = main.querySelector('input:focus, textarea:focus');
    const end = field?.getBoundingClientRect().bottom ?? 0;
    const isTyping = end > top && end < bottom;
    // Some pages have a bar that stays at the upper edge.
    const y = isTyping ? end : top + (bottom - top) / 5;
    const element = isTyping ? field! : document.elementFromPoint(innerWidth / 2, y);
    // A dialog can lie over the page.
    if (!element || !main.contains(element)) return;
    const scroller = findScroller(element);
    if (!isTyping && !scroller.scrollTop) {
      place = null;
      return;
    }
    const box = element.getBoundingClientRect();
    const view = scroller.getBoundingClientRect();
    place = { element, part: (y - box.top) / box.height, height: (y - view.top) / view.height };
  };

  const follow = () => {
    const last = shape;
    shape = findShape();
    // The bars of a browser change the height alone, while the guest scrolls.
    if (shape === last) return;
    if (!place) frame.scrollTop = main.scrollTop = 0;
    if (!place?.element.isConnected) return;
    const scroller = findScroller(place.element);
    const box = place.element.getBoundingClientRect();
    const view = scroller.getBoundingClientRect();
    scroller.scrollTop += box.top + box.height * place.part - view.top - view.height * place.height;
  };

  // A page takes no taps when it is new, and until that ends nothing is found in it by its place.
  const moves$ = merge(fromEvent(frame, 'scroll', { capture: true }), fromEvent(frame, 'animationend'));
  return merge(
    // Looking while the page moves would make slow phones stutter.
    merge(fromEvent(frame, 'focusin'), moves$.pipe(debounceTime(100))).pipe(startWith(null), tap(remember)),
    fromEvent(window, 'resize').pipe(tap(follow)),
  );
}
