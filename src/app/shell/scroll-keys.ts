import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent } from 'rxjs';

const scrollKeys = /^( |Page(Up|Down)|Arrow(Up|Down)|Home|End)$/;

/**
 * Pages scroll within the frame, where the browser lets keys scroll only what has the focus. The first such key
 * moves it there. Nothing does so before, since Tab begins with the bars.
 */
export function letKeysScroll(): void {
  const keys$ = fromEvent<KeyboardEvent>(document, 'keydown').pipe(takeUntilDestroyed());
  keys$.subscribe(({ key, target, altKey, ctrlKey, metaKey, shiftKey }) => {
    const main = document.getElementById('main-content');
    const isOnPage = target === document.body || target === main;
    if (!main || !isOnPage || !scrollKeys.test(key) || altKey || ctrlKey || metaKey || shiftKey) return;
    // A dialog keeps the focus, also if what had it there is gone.
    if (document.querySelector('[aria-modal], ion-modal')) return;
    const place = [main, ...main.querySelectorAll<HTMLElement>('*')].find(scrolls);
    if (!place) return;
    place.tabIndex = -1;
    place.classList.add('ov-scrolled');
    place.focus({ preventScroll: true });
  });
}

/** Fields and lists that Tab reaches by itself don't count. */
function scrolls(element: HTMLElement): boolean {
  const { tabIndex, scrollHeight, clientHeight } = element;
  return (
    tabIndex < 0 && scrollHeight > clientHeight && /auto|scroll/.test(getComputedStyle(element).overflowY)
  );
}
