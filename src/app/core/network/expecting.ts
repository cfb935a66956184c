import { MonoTypeOperatorFunction, tap } from 'rxjs';

/**
 * A server in trouble can send any answer with a status of success. This turns an answer that isn't the
 * wanted record into a failure, so that it is neither remembered nor used.
 */
export function expecting<T>(isSound: (answer: T) => boolean): MonoTypeOperatorFunction<T> {
  return tap((answer) => {
    if (!isSound(answer)) throw new Error('This is no answer to what was asked.');
  });
}
