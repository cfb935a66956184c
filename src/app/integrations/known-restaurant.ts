import { Failure, isVendorsRefusal } from '@app/core/messages/vendor-failure';
import { markRefusal } from '@app/records/refusal';
import { Observable, catchError } from 'rxjs';

/** For the request that reads a restaurant. Notes on the vendor's 404 that it no longer has the restaurant. */
export function knownRestaurant<T>(read: Observable<T>): Observable<T> {
  return read.pipe(
    catchError((failure: Failure) => {
      const isUnknown = failure.status === 404 && isVendorsRefusal(failure);
      throw isUnknown ? markRefusal(failure, { kind: 'unknown-restaurant' }) : failure;
    }),
  );
}
