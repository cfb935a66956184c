import { isUnanswered } from '@app/core/messages/vendor-failure';
import { Observable, catchError, defer, map, retry, throwError } from 'rxjs';

/**
 * What became of a request that failed: reads what the vendor holds, and fails with the request's own failure unless
 * that shows the request done. After a lost answer this takes some seconds: for the connection to come back, and for a
 * vendor that does as asked only after it gave up answering.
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
