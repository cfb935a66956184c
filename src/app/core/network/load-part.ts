import { Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Observable, defer, map, of, retry, switchMap, take, timer } from 'rxjs';

/** Downloads a part of the app: `loadPart(() => import('./x'))`. A lost file is asked for again, as often as given. */
export function loadPart<T>(load: () => Promise<T>, retries = Infinity): Observable<T> {
  return defer(load).pipe(
    retry({ count: retries, delay: (_error, attempt) => timer(500 * Math.min(attempt, 20)) }),
  );
}

/**
 * Whether a part has been downloaded, for `@defer (when hasMenu())`, which by itself asks for a file only once. It sets
 * out at once, or when `start$` emits.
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
