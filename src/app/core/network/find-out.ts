import { Failure, isUnanswered } from '@app/core/messages/vendor-failure';
import { Observable, catchError, defer, map, retry, throwError } from 'rxjs';

/**
 * After a failed request, reads the vendor's records to find out whether it was carried out all the same. If
 * it wasn't, this fails with the request's own failure. If the answer was lost, it takes some seconds,
 * because the connection has to return, and a vendor may still be carrying out a request that it has stopped
 * answering.
 */
export function findOut<T>(
  failure: unknown,
  read: () => Observable<T>,
  isDone: (found: T) => boolean = () => true,
  patience = 6,
): Observable<T> {
  return defer(read).pipe(
    map((found) => {
      if (!isDone(found)) throw failure;
      return found;
    }),
    retry({ count: isUnanswered(failure as Error) ? patience : 0, delay: 1000 }),
    catchError(() => throwError(() => failure)),
  );
}

/** The same for requests whose refusal is certain, so that only a lost answer needs a look. */
export function findOutIfUnanswered<T>(
  failure: Failure,
  read: () => Observable<T>,
  isDone: (found: T) => boolean,
): Observable<T> {
  return isUnanswered(failure) ? findOut(failure, read, isDone) : throwError(() => failure);
}
