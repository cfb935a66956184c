import { MonoTypeOperatorFunction, retry, throwError, timer } from 'rxjs';

/**
 * Subscribes again `delay` ms after a failure, at most `maxRetries` times, and passes on the last one. A failure that
 * `isHopeless` is passed on at once.
 */
export function retryWithDelay<T>(
  delay: number,
  maxRetries = 1,
  isHopeless: (failure: unknown) => boolean = () => false,
): MonoTypeOperatorFunction<T> {
  return retry({
    count: maxRetries,
    delay: (failure) => (isHopeless(failure) ? throwError(() => failure) : timer(delay)),
  });
}
