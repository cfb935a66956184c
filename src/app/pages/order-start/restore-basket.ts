import { Order } from '@app/integrations/records/order';
import { AppStore } from '@app/actions/app-store';
import { InitializeOrder } from '@app/actions/order.actions';
import { Observable, map, switchMap } from 'rxjs';

/**
 * After a reload the basket may still be on its way. Null when there is none. When it can't be read it fails, so that
 * nobody starts a new one in its place.
 */
export function restoreBasket(store: AppStore): Observable<Order | null> {
  return store
    .whenSet(({ user }) => user.user)
    .pipe(
      switchMap(({ userID }) => store.dispatch(new InitializeOrder(userID))),
      map(({ order }) => order.order),
    );
}
