import { Failure } from '@app/core/messages/vendor-failure';
import { MonoTypeOperatorFunction, retry, throwError, timer } from 'rxjs';

/**
 * Tries again `delay` ms after a failure, at most `maxRetries` times, then fails with the last one. If a
 * failure `isHopeless`, it isn't tried again.
 */
export function retryWithDelay<T>(
  delay: number,
  maxRetries = 1,
  isHopeless: (failure: Failure) => boolean = () => false,
): MonoTypeOperatorFunction<T> {
  return retry({
    count: maxRetries,
    delay: (failure) => (isHopeless(failure) ? throwError(() => failure) : timer(delay)),
  });
}
