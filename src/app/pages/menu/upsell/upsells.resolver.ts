import { inject } from '@angular/core';
import { RedirectCommand, ResolveFn, Router } from '@angular/router';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { AppStore } from '@app/actions/app-store';
import { CheckUpsells } from '@app/actions/order.actions';
import { catchError, map, of, timeout } from 'rxjs';

/**
 * What else the guest may like. Without anything to offer the checkout opens in the page's place, so that nobody who
 * goes back from there ends up here. Suggestions that fail or take too long don't keep anyone from paying.
 */
export const UpsellsResolver: ResolveFn<unknown> = () => {
  const store = inject(AppStore);
  const checkout = new RedirectCommand(
    inject(Router).parseUrl(inject(NavigationService).getCheckoutPageSlug()),
  );
  // The route's guard lets nobody in without one.
  const { orderID } = store.snapshot.order.order!;
  return store.dispatch(new CheckUpsells(orderID)).pipe(
    timeout(8000),
    map(({ order }) => (order.upsells?.items.length ? order.upsells.items : checkout)),
    catchError(() => of(checkout)),
  );
};
