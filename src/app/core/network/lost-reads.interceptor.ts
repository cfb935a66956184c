import { HttpErrorResponse, HttpInterceptorFn } from '@angular/common/http';
import { inject } from '@angular/core';
import { filter, retry, switchMap, throwError, timer } from 'rxjs';
import { NetworkService } from './network.service';

/**
 * If a read fails because there is no connection, it is repeated as soon as there is one. The offline page
 * shows meanwhile.
 */
export const LostReadsInterceptor: HttpInterceptorFn = (request, next) => {
  if (request.method !== 'GET') return next(request);
  const network = inject(NetworkService);
  const isBack$ = network.networkStatus$.pipe(filter((isOnline) => isOnline));
  const whenBack = (failure: HttpErrorResponse) => {
    if (failure.status !== 0) return throwError(() => failure);
    // The device may notice the lost connection a moment after the request has failed.
    return timer(100).pipe(switchMap(() => (network.networkStatus ? throwError(() => failure) : isBack$)));
  };
  return next(request).pipe(retry({ delay: whenBack }));
};
