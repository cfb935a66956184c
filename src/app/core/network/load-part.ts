import { Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Observable, defer, map, of, retry, switchMap, take, timer } from 'rxjs';

/**
 * Downloads a part of the app: `loadPart(() => import('./x'))`. If the file is lost, it is asked for again,
 * up to `retries` times.
 */
export function loadPart<T>(load: () => Promise<T>, retries = Infinity): Observable<T> {
  return defer(load).pipe(
    retry({ count: retries, delay: (_error, attempt) => timer(500 * Math.min(attempt, 20)) }),
  );
}

/**
 * Tells whether a part has been downloaded, for `@defer (when hasMenu())`. By itself `@defer` asks for a file
 * only once. The download starts at once, or when `start$` emits.
 */
export function isLoaded(
  load: () => Promise<unknown>,
  start$: Observable<unknown> = of(null),
): Signal<boolean> {
  const loaded$ = start$.pipe(
    take(1),
    switchMap(() => loadPart(load)),
    map(() => true),
  );
  return toSignal(loaded$, { initialValue: false });
}
