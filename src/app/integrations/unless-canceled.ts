import { MonoTypeOperatorFunction, Observable, map, raceWith } from 'rxjs';
import { ProviderError } from './records/provider-error';

/** A step of a sale at a card reader that ends when the guest turns away. */
export function unlessCanceled<T>(canceled$: Observable<void>): MonoTypeOperatorFunction<T> {
  return raceWith(
    canceled$.pipe(
      map(() => {
        throw new ProviderError('Transaction canceled');
      }),
    ),
  );
}
