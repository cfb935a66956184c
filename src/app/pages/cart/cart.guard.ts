import { inject } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { ModeService } from '@app/core/mode/mode.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { restoreBasket } from '@app/core/navigation/restore-basket';
import { isFriend } from '@app/records/group-order';
import { slugOf } from '@app/records/location';
import { Order } from '@app/records/order';
import { AppStore } from '@app/actions/app-store';
import { catchError, map, of } from 'rxjs';

/** Opens the checkout only if there is something in the basket. In a group order, only the host may pay. */
export const CartGuard: CanActivateFn = () => {
  const navigation = inject(NavigationService);
  const store = inject(AppStore);
  return withBasket(({ orderID, items, location }) => {
    if (!items.length) return navigation.refuse(() => navigation.navigateToMenuPage(slugOf(location)));
    if (!isFriend(store.snapshot.order.groupOrder)) return true;
    return navigation.refuse(() => navigation.navigateToCartPage(orderID));
  });
};

/** Opens the page only if there is a basket. */
export const BasketGuard: CanActivateFn = () => withBasket(() => true);

/** After a reload the basket has to be restored first. */
function withBasket(decide: (order: Order) => boolean) {
  const store = inject(AppStore);
  const navigation = inject(NavigationService);
  const { mode } = inject(ModeService);

  const { order } = store.snapshot.order;
  if (order) return decide(order);
  return restoreBasket(store).pipe(
    catchError(() => of(null)),
    map((found) => {
      if (found) return decide(found);
      if (mode === 'kiosk') navigation.navigateToHomePage('kiosk');
      else if (mode === 'tableside') navigation.navigateToHomePage();
      else navigation.refuse(() => navigation.navigateToLocationsPage());
      return false;
    }),
  );
}
