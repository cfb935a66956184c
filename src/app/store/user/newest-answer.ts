import { MonoTypeOperatorFunction, defer, filter, tap } from 'rxjs';

/**
 * Makes an operator for the reads of one list. An answer that arrives after a newer one is dropped, since it could bring
 * back what is gone.
 */
export function newestAnswer<T>(): MonoTypeOperatorFunction<T> {
  let lastRequest = 0;
  let lastShown = 0;
  return (read) =>
    defer(() => {
      const number = ++lastRequest;
      return read.pipe(
        filter(() => number > lastShown),
        tap(() => (lastShown = number)),
      );
    });
}
