import { Injector, Type, inject } from '@angular/core';
import { loadAwaitedPart } from '@app/core/network/load-part';
import { AppRestartService } from '@app/core/platform/app-restart.service';
import { ProviderError } from '@app/records/provider-error';
import { Observable, catchError, map, shareReplay, switchMap, throwError } from 'rxjs';

/**
 * For handlers that many visits never need. Their file is downloaded for the first of their actions, and
 * asked for again if that failed. If an action has to read or change something at once, that part stays
 * outside the file.
 */
export function onDemand<T>(load: () => Promise<Type<T>>) {
  const injector = inject(Injector);
  const handlers$ = loadAwaitedPart(load, inject(AppRestartService)).pipe(
    catchError(() => throwError(() => new ProviderError('We lost the connection. Please try again.'))),
    map((type) => injector.get(type)),
    shareReplay(1),
  );
  return <R>(handle: (handlers: T) => Observable<R>): Observable<R> => handlers$.pipe(switchMap(handle));
}
