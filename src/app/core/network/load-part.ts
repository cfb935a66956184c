import { Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { AppRestartService } from '@app/core/platform/app-restart.service';
import { Observable, catchError, defer, map, of, retry, switchMap, take, timer } from 'rxjs';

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
 * For a part that the guest is waiting for. Before this fails, it makes sure that the part isn't lost because of a
 * new release.
 */
export function loadAwaitedPart<T>(load: () => Promise<T>, app: AppRestartService): Observable<T> {
  return loadPart(load, 3).pipe(
    catchError(async (failure) => {
      await app.restartIfOutdated();
      throw failure;
    }),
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
