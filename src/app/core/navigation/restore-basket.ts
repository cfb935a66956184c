import { Order } from '@app/records/order';
import { AppStore } from '@app/actions/app-store';
import { InitializeOrder } from '@app/actions/order.actions';
import { Failure } from '@app/core/messages/vendor-failure';
import { hasTimedOut } from '@app/core/network/time-limit.interceptor';
import { Observable, firstValueFrom, map, merge, of, retry, switchMap, throwError, timeout } from 'rxjs';

/**
 * Waits for the basket, which may still be loading after a reload. Answers null if there is none. Fails if it
 * can't be read, so that nobody starts a new one instead. One lost answer doesn't hide a full basket.
 */
export function restoreBasket(store: AppStore): Observable<Order | null> {
  const delay = (failure: Failure) => (hasTimedOut(failure) ? of(null) : throwError(() => failure));
  return readBasket(store).pipe(retry({ count: 1, delay }));
}

function readBasket(store: AppStore): Observable<Order | null> {
  return store
    .whenSet(({ user }) => user.user)
    .pipe(
      switchMap(({ userID }) => store.dispatch(new InitializeOrder(userID))),
      map(({ order }) => order.order),
    );
}

/**
 * Null also if it can't be read, for guests who then go on without it, and don't wait twice for a vendor that is
 * silent. If an order is just being started, its basket is enough.
 */
export function tryRestoreBasket(store: AppStore): Promise<Order | null> {
  const basket$ = store.whenSet(({ order }) => order.order);
  return firstValueFrom(merge(basket$, readBasket(store)).pipe(timeout(45_000))).catch(() => null);
}
