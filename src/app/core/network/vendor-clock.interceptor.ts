import { HttpInterceptorFn, HttpResponse } from '@angular/common/http';
import { inject } from '@angular/core';
import { VendorClockService } from '@app/core/time/vendor-clock.service';
import { tap } from 'rxjs';

/** Sets the clock by the vendors' answers only. Those of the CMS may come from a cache, with an old date. */
export const VendorClockInterceptor: HttpInterceptorFn = (request, next) => {
  if (!request.url.includes('/vendor/')) return next(request);
  const clock = inject(VendorClockService);
  return next(request).pipe(
    tap((event) => event instanceof HttpResponse && clock.set(event.headers.get('Date'))),
  );
};
