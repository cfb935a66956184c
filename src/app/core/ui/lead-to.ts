import { DestroyRef } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Observable, fromEvent, merge, takeUntil } from 'rxjs';

/** With these a guest scrolls, or does something else on the page. */
const touches = ['wheel', 'touchstart', 'pointerdown', 'keydown'];

/**
 * Scrolls to the place as soon as it is on the page, and keeps it at the top while what stands above it is
 * still being drawn, until the guest takes over.
 */
export function leadTo(findPlace: () => Element | undefined, page: Element, destroyRef: DestroyRef): void {
  const isCalm = matchMedia('(prefers-reduced-motion: reduce)').matches;
  let behavior: ScrollBehavior = isCalm ? 'instant' : 'smooth';
  sizeOf(page)
    .pipe(
      takeUntil(merge(...touches.map((touch) => fromEvent(window, touch)))),
      takeUntilDestroyed(destroyRef),
    )
    .subscribe(() => {
      const place = findPlace();
      if (!place) return;
      place.scrollIntoView({ behavior });
      // The others come before the new layout is drawn, so that nothing moves before the guest's eyes.
      behavior = 'instant';
    });
}

/** The same for the element with this id. */
export function leadToPlace(page: Element, id: string, destroyRef: DestroyRef): void {
  leadTo(() => [...page.querySelectorAll('[id]')].find((element) => element.id === id), page, destroyRef);
}

/** Emits at once, and whenever the element has another size. */
function sizeOf(element: Element): Observable<void> {
  return new Observable((subscriber) => {
    const observer = new ResizeObserver(() => subscriber.next());
    observer.observe(element);
    return () => observer.disconnect();
  });
}
