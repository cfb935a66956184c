import { MonoTypeOperatorFunction, Observable, map, raceWith } from 'rxjs';
import { ProviderError } from '@app/records/provider-error';

/** Ends a step of a sale at a card reader if the guest cancels. */
export function unlessCanceled<T>(canceled$: Observable<void>): MonoTypeOperatorFunction<T> {
  return raceWith(
    canceled$.pipe(
      map(() => {
        throw new ProviderError('Transaction canceled');
      }),
    ),
  );
}
