import { hasTimedOut } from '@app/core/network/time-limit.interceptor';
import { Observable } from 'rxjs';
import { retryWithDelay } from '../retry-with-delay';

/** Reads up to ten times more, but only once where no answer came: each of those tries takes the guest's time. */
export function persistently<T>(read: Observable<T>): Observable<T> {
  let timeouts = 0;
  return read.pipe(retryWithDelay(100, 10, (failure) => hasTimedOut(failure) && ++timeouts > 1));
}
