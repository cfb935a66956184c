import { inject } from '@angular/core';
import { RedirectCommand, ResolveFn, Router } from '@angular/router';
import { BackButtonService } from '@app/core/navigation/back-button.service';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { AppStore } from '@app/actions/app-store';
import { CheckUpsells } from '@app/actions/order.actions';
import { EMPTY, catchError, of, switchMap, timeout } from 'rxjs';

/**
 * Reads the products to offer. If there are none, the checkout opens instead of this page, and takes its
 * place in the history; guests who go back from there pass this page over. If reading fails or takes too long,
 * the guest can pay all the same.
 */
export const UpsellsResolver: ResolveFn<unknown> = () => {
  const store = inject(AppStore);
  const backButton = inject(BackButtonService);
  const checkout = new RedirectCommand(inject(Router).parseUrl(pageSlug('checkout')));
  const leadOn = () => (backButton.passOver() ? EMPTY : of(checkout));
  // The route's guard makes sure that there is an order.
  const { orderID } = store.snapshot.order.order!;
  return store.dispatch(new CheckUpsells(orderID)).pipe(
    timeout(8000),
    switchMap(({ order }) => (order.upsells?.items.length ? of(order.upsells.items) : leadOn())),
    catchError(leadOn),
  );
};
