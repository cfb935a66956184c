import { Observable, catchError, concat, EMPTY, ignoreElements, throwError } from 'rxjs';

/** Cleans up, then fails with the original error, even if the cleaning fails too. */
export function failAfter(cleanUp: Observable<unknown>, error: unknown): Observable<never> {
  return concat(
    cleanUp.pipe(
      ignoreElements(),
      catchError(() => EMPTY),
    ),
    throwError(() => error),
  );
}
