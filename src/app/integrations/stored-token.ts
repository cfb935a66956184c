import { cached } from '@app/core/cms/response-cache';
import { isVendorsRefusal } from '@app/core/messages/vendor-failure';
import { Observable, catchError, map, of, switchMap, timer } from 'rxjs';

interface StoredToken<T> {
  /** Reads the token from the device. Answers null if nobody is signed in. */
  read: () => Observable<T | null>;
  isValid: (token: T) => boolean;
  /** Asks the vendor for a new token. */
  renew: (expired: T) => Observable<T>;
  /** Answers the token when it is stored. */
  store: (token: T) => Observable<T>;
}

/**
 * Makes a function that answers the member's token, and renews it first if it has expired. Several callers find the same
 * expired token at once, so they share the new one.
 */
export function renewedToken<T>({ read, isValid, renew, store }: StoredToken<T>): () => Observable<T | null> {
  const replace = cached(
    (expired: T) =>
      renew(expired).pipe(
        catchError((failure) => {
          if (!isVendorsRefusal(failure)) throw failure;
          // Another tab may have renewed it just before, and is still storing the new one.
          return timer(500).pipe(
            switchMap(read),
            map((stored) => {
              if (!stored || isSame(stored, expired)) throw failure;
              return stored;
            }),
          );
        }),
        switchMap((renewed) =>
          read().pipe(
            // If another member has signed in meanwhile, or nobody is signed in, the new token isn't kept.
            switchMap((stored) => (isSame(stored, expired) ? store(renewed) : of(stored))),
          ),
        ),
      ),
    { maxCount: 0 },
  );
  return () => read().pipe(switchMap((token) => (!token || isValid(token) ? of(token) : replace(token))));
}

function isSame(one: unknown, other: unknown): boolean {
  return JSON.stringify(one) === JSON.stringify(other);
}
