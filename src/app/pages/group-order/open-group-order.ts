import { ProviderError } from '@app/records/provider-error';
import { AppStore } from '@app/actions/app-store';
import { CreateNewOrder, GetCurrentGroupOrder, StartGroupOrder } from '@app/actions/order.actions';
import { existing } from '@app/store/order/current-basket';
import { memberName, nameInGroup } from '@app/store/order/name-in-group';
import { Observable, defer, filter, switchMap, tap } from 'rxjs';

/** Starts a group order with an empty basket, at the restaurant of the member's current order. */
export function openGroupOrder(store: AppStore, deadline: Date, note: string): Observable<unknown> {
  return defer(() => {
    const { order, user } = store.snapshot;
    const former = {
      order: existing(order.order),
      groupOrder: order.groupOrder,
      name: nameInGroup(user.user),
    };
    const { location, handoffType, deliveryAddress } = former.order;
    // Checked before the member's current basket is replaced.
    if (!location.supportsGroupOrders) throw new ProviderError(`${location.name} takes no group orders.`);
    const name = memberName(user.user) ?? '';
    const address = deliveryAddress ?? undefined;
    const emptyBasket = new CreateNewOrder(location.locationID, handoffType, address, undefined, true);
    return store.dispatch(emptyBasket).pipe(
      // If the member has signed out in the meantime, nothing more is done.
      filter((state) => !!state.order.order),
      switchMap(() => store.dispatch(new StartGroupOrder(note, [], deadline, name, former))),
      filter((state) => !!state.order.groupOrder),
      tap(() => store.dispatch(new GetCurrentGroupOrder(name))),
    );
  });
}
