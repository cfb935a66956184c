import { inject } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { refuse } from '@app/core/guards/refuse';
import { ModeService } from '@app/core/mode/mode.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { AppStore } from '@app/store/catalogue/app-store';
import { InitializeOrder } from '@app/store/catalogue/order.actions';
import { catchError, map, of, switchMap } from 'rxjs';

/** Only who has something in the basket can pay. After a reload the basket is first found again. */
export const CartGuard: CanActivateFn = () => {
  const store = inject(AppStore);
  const navigation = inject(NavigationService);
  const { mode } = inject(ModeService);

  const decide = () => {
    const { order } = store.snapshot.order;
    if (order?.items.length) return true;
    if (order) {
      const { slugURL, locationID } = order.location;
      return refuse(navigation.navigateToMenuPage(slugURL || locationID));
    }
    return refuse(
      mode === 'kiosk' ? navigation.navigateToHomePage('kiosk') : navigation.navigateToLocationsPage(),
    );
  };

  if (store.snapshot.order.order) return decide();
  return store
    .whenSet(({ user }) => user.user)
    .pipe(
      switchMap(({ userID }) => store.dispatch(new InitializeOrder(userID))),
      catchError(() => of(null)),
      map(decide),
    );
};
