import { DestroyRef } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Observable, fromEvent, merge, takeUntil } from 'rxjs';

/** With these a guest scrolls, or does something else on the page. */
const touches = ['wheel', 'touchstart', 'pointerdown', 'keydown'];

/**
 * Scrolls to the element with this id, and keeps it at the top while pictures and live blocks appear above it,
 * until the guest takes over.
 */
export function leadToPlace(page: HTMLElement, id: string, destroyRef: DestroyRef): void {
  const place = [...page.querySelectorAll('[id]')].find((element) => element.id === id);
  if (!place) return;
  let behavior: ScrollBehavior = 'smooth';
  sizeOf(page)
    .pipe(
      takeUntil(merge(...touches.map((touch) => fromEvent(window, touch)))),
      takeUntilDestroyed(destroyRef),
    )
    .subscribe(() => {
      place.scrollIntoView({ behavior });
      // The others come before the new layout is drawn, so that nothing moves before the guest's eyes.
      behavior = 'instant';
    });
}

/** Emits at once, and whenever the element has another size. */
function sizeOf(element: Element): Observable<void> {
  return new Observable((subscriber) => {
    const observer = new ResizeObserver(() => subscriber.next());
    observer.observe(element);
    return () => observer.disconnect();
  });
}
