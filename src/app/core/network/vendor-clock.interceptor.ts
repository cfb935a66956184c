import { HttpInterceptorFn, HttpResponse } from '@angular/common/http';
import { setCurrentTime } from '@app/core/time/current-time';
import { tap } from 'rxjs';

/** Sets the clock by the vendors' answers only. Those of the CMS may come from a cache, with an old date. */
export const VendorClockInterceptor: HttpInterceptorFn = (request, next) => {
  if (!request.url.includes('/vendor/')) return next(request);
  return next(request).pipe(
    tap((event) => event instanceof HttpResponse && setCurrentTime(event.headers.get('Date'))),
  );
};
