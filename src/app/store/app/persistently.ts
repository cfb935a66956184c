import { retryWithDelay } from '@app/core/network/retry-with-delay';
import { hasTimedOut } from '@app/core/network/time-limit.interceptor';
import { Observable } from 'rxjs';

/**
 * Tries a failed read up to ten times more. One that was never answered is tried only once more, since each
 * such try makes the guest wait long.
 */
export function persistently<T>(read: Observable<T>): Observable<T> {
  let timeouts = 0;
  return read.pipe(retryWithDelay(100, 10, (failure) => hasTimedOut(failure) && ++timeouts > 1));
}
