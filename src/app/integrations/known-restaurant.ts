import { Failure } from '@app/core/messages/vendor-failure';
import { markRefusal } from '@app/records/refusal';
import { Observable, catchError } from 'rxjs';

/** For the request that reads a restaurant. Notes on a 404 that the vendor no longer has it. */
export function knownRestaurant<T>(read: Observable<T>): Observable<T> {
  return read.pipe(
    catchError((failure: Failure) => {
      throw failure.status === 404 ? markRefusal(failure, { kind: 'unknown-restaurant' }) : failure;
    }),
  );
}
