import { Order } from '@app/records/order';
import { AppStore } from '@app/actions/app-store';
import { InitializeOrder } from '@app/actions/order.actions';
import { Observable, firstValueFrom, map, merge, switchMap, timeout } from 'rxjs';

/**
 * Waits for the basket, which may still be loading after a reload. Answers null if there is none. Fails if it
 * can't be read, so that nobody starts a new one instead.
 */
export function restoreBasket(store: AppStore): Observable<Order | null> {
  return store
    .whenSet(({ user }) => user.user)
    .pipe(
      switchMap(({ userID }) => store.dispatch(new InitializeOrder(userID))),
      map(({ order }) => order.order),
    );
}

/**
 * Null also if it can't be read, for guests who then go on without it. If an order is just being started, its basket
 * is enough.
 */
export function tryRestoreBasket(store: AppStore): Promise<Order | null> {
  const basket$ = store.whenSet(({ order }) => order.order);
  return firstValueFrom(merge(basket$, restoreBasket(store)).pipe(timeout(45_000))).catch(() => null);
}
