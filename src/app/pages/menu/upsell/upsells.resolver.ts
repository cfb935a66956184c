import { inject } from '@angular/core';
import { RedirectCommand, ResolveFn, Router } from '@angular/router';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { AppStore } from '@app/actions/app-store';
import { CheckUpsells } from '@app/actions/order.actions';
import { catchError, map, of, timeout } from 'rxjs';

/**
 * Reads the products to offer. If there are none, the checkout opens instead of this page, and takes its
 * place in the history. If reading fails or takes too long, the guest can pay all the same.
 */
export const UpsellsResolver: ResolveFn<unknown> = () => {
  const store = inject(AppStore);
  const checkout = new RedirectCommand(inject(Router).parseUrl(pageSlug('checkout')));
  // The route's guard makes sure that there is an order.
  const { orderID } = store.snapshot.order.order!;
  return store.dispatch(new CheckUpsells(orderID)).pipe(
    timeout(8000),
    map(({ order }) => (order.upsells?.items.length ? order.upsells.items : checkout)),
    catchError(() => of(checkout)),
  );
};
