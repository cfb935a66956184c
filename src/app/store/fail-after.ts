import { Observable, catchError, concat, EMPTY, ignoreElements, throwError } from 'rxjs';

/** Cleans up and then fails with the error that made it necessary, even when the cleaning fails too. */
export function failAfter(cleanUp: Observable<unknown>, error: unknown): Observable<never> {
  return concat(
    cleanUp.pipe(
      ignoreElements(),
      catchError(() => EMPTY),
    ),
    throwError(() => error),
  );
}
