import { inject } from '@angular/core';
import { AppStore } from '@app/actions/app-store';
import { Observable, filter, of, switchMap, take } from 'rxjs';
import { BasketQueue } from './basket-queue';

/**
 * For what would cut off this tab's payment. The function answers when that has ended, and the guest has seen the
 * confirmation if the order was placed.
 */
export function injectPaymentEnd(): () => Observable<boolean> {
  const store = inject(AppStore);
  const queue = inject(BasketQueue);
  return () => {
    const { previousOrder } = store.snapshot.order;
    return queue.join({}, of(null)).pipe(
      switchMap(() => store.select(({ order }) => !order.order || order.previousOrder === previousOrder)),
      filter(Boolean),
      take(1),
    );
  };
}
