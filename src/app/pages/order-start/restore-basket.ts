import { Order } from '@app/records/order';
import { AppStore } from '@app/actions/app-store';
import { InitializeOrder } from '@app/actions/order.actions';
import { hasTimedOut } from '@app/core/network/time-limit.interceptor';
import { Actions, ofActionErrored } from '@ngxs/store';
import { Observable, filter, firstValueFrom, map, merge, switchMap, takeUntil, timeout } from 'rxjs';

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
 * Null also if it can't be read, for guests who then go on without it. If it is being read already, this doesn't wait
 * until that is done once more, neither after an answer nor after none.
 */
export function tryRestoreBasket(store: AppStore, actions: Actions): Promise<Order | null> {
  const basket$ = store.whenSet(({ order }) => order.order);
  const lost$ = actions.pipe(
    ofActionErrored(InitializeOrder),
    filter(({ result }) => hasTimedOut(result.error)),
  );
  return firstValueFrom(merge(basket$, restoreBasket(store)).pipe(takeUntil(lost$), timeout(45_000))).catch(
    () => null,
  );
}
