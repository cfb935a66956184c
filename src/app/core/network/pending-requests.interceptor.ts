import { HttpEventType, HttpInterceptorFn } from '@angular/common/http';
import { inject } from '@angular/core';
import { finalize, tap } from 'rxjs';
import { PendingRequestsService } from './pending-requests.service';

/** These run in the background, or their pages show themselves that they wait. */
const uncounted = [
  /\/custom\/orvanta\/vendor\/olo\/(baskets|grouporders|restaurants|users)\//,
  /\/custom\/orvanta\/vendor\/novadine\/(orders|stores)/,
  /\/custom\/orvanta\/vendor\/paytronix\/(sale\/saleConfigForAccount|guest\/accountInformationById)\.json/,
  /\/custom\/orvanta\/vendor\/punchh\/(message_readerships|users\/balance)/,
  /^https:\/\/api\.stripe\.com\//,
];

/** Counts the requests of the app's HTTP client while they are in flight. */
export const PendingRequestsInterceptor: HttpInterceptorFn = (request, next) => {
  if (uncounted.some((address) => address.test(request.url))) {
    return next(request);
  }
  const pending = inject(PendingRequestsService);
  return next(request).pipe(
    tap(({ type }) => type === HttpEventType.Sent && pending.addPendingRequest(request)),
    finalize(() => pending.removePendingRequest(request)),
  );
};
