/*
 * Reports a request to PendingRequestsService when its Sent event passes, unless VendorTable calls
 * the URL quiet.
 */
import { HttpEventType, HttpInterceptorFn } from '@angular/common/http';
import { inject } from '@angular/core';
import { VendorTable } from '@app/core/providers/vendor-table';
import { finalize, tap } from 'rxjs';
import { PendingRequestsService } from './pending-requests.service';

/** Counts the requests of the app's HTTP client that are running. */
export const PendingRequestsInterceptor: HttpInterceptorFn = (request, next) => {
  if (inject(VendorTable).isQuiet(request.url)) {
    return next(request);
  }
  const pending = inject(PendingRequestsService);
  // Finalize also runs when a request fails or is cancelled, so a counted request can't keep the
  // indicator on.
  return next(request).pipe(
    tap(({ type }) => type === HttpEventType.Sent && pending.addPendingRequest(request)),
    finalize(() => pending.removePendingRequest(request)),
  );
};
