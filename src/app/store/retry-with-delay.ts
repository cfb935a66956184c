import { MonoTypeOperatorFunction, retry } from 'rxjs';

/** Subscribes again `delay` ms after a failure, at most `maxRetries` times, and passes on the last one. */
export function retryWithDelay<T>(delay: number, maxRetries = 1): MonoTypeOperatorFunction<T> {
  return retry({ delay, count: maxRetries });
}
