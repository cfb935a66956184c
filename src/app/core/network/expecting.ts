import { MonoTypeOperatorFunction, tap } from 'rxjs';

/**
 * A server in trouble can answer anything, and call it a success. What isn't the record that was asked for counts as a
 * failure here, so that it is neither remembered nor used.
 */
export function expecting<T>(isSound: (answer: T) => boolean): MonoTypeOperatorFunction<T> {
  return tap((answer) => {
    if (!isSound(answer)) throw new Error('This is no answer to what was asked.');
  });
}
