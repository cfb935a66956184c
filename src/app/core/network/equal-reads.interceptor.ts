import { HttpInterceptorFn } from '@angular/common/http';
import { finalize } from 'rxjs';

const beingRead = new Set<string>();

/**
 * Chrome sends equal reads one after another, so that a later one can use the earlier one's answer. If a vendor is
 * slow, the last of them would count as lost. Those that bypass the cache go out at once.
 */
export const EqualReadsInterceptor: HttpInterceptorFn = (request, next) => {
  const { method, urlWithParams: address } = request;
  if (method !== 'GET' || !address.includes('/vendor/')) return next(request);
  // The first one may still use the cache. Without it, phone apps ask for permission before each read.
  if (beingRead.has(address)) return next(request.clone({ cache: 'no-store' }));
  beingRead.add(address);
  return next(request).pipe(finalize(() => beingRead.delete(address)));
};
