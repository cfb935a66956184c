import { Order } from '@app/integrations/records/order';
import { AppStore } from '@app/store/catalogue/app-store';
import { InitializeOrder } from '@app/store/catalogue/order.actions';
import { Observable, catchError, map, of, switchMap } from 'rxjs';

/** After a reload the basket may still be on its way. Null when there is none, or it can't be read. */
export function restoreBasket(store: AppStore): Observable<Order | null> {
  return store
    .whenSet(({ user }) => user.user)
    .pipe(
      switchMap(({ userID }) => store.dispatch(new InitializeOrder(userID))),
      catchError(() => of(store.snapshot)),
      map(({ order }) => order.order),
    );
}
