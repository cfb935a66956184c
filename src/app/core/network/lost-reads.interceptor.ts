import { HttpErrorResponse, HttpInterceptorFn } from '@angular/common/http';
import { inject } from '@angular/core';
import { filter, retry, switchMap, throwError, timer } from 'rxjs';
import { NetworkService } from './network.service';

/** What can't be read without a connection is read as soon as that is back. The offline page covers the wait. */
export const LostReadsInterceptor: HttpInterceptorFn = (request, next) => {
  if (request.method !== 'GET') return next(request);
  const network = inject(NetworkService);
  const isBack$ = network.networkStatus$.pipe(filter((isOnline) => isOnline));
  const whenBack = (failure: HttpErrorResponse) => {
    if (failure.status !== 0) return throwError(() => failure);
    // The device can notice a moment after the request.
    return timer(100).pipe(switchMap(() => (network.networkStatus ? throwError(() => failure) : isBack$)));
  };
  return next(request).pipe(retry({ delay: whenBack }));
};
