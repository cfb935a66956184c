import { inject } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { refuse } from '@app/core/guards/refuse';
import { ModeService } from '@app/core/mode/mode.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { slugOf } from '@app/integrations/records/location';
import { Order } from '@app/integrations/records/order';
import { AppStore } from '@app/store/catalogue/app-store';
import { restoreBasket } from '@app/pages/order-start/restore-basket';
import { catchError, map, of } from 'rxjs';

/** Only who has something in the basket can pay. After a reload the basket is first found again. */
export const CartGuard: CanActivateFn = () => {
  const store = inject(AppStore);
  const navigation = inject(NavigationService);
  const { mode } = inject(ModeService);

  const decide = (order: Order | null) => {
    if (order?.items.length) return true;
    if (order) return refuse(navigation.navigateToMenuPage(slugOf(order.location)));
    return refuse(
      mode === 'kiosk' ? navigation.navigateToHomePage('kiosk') : navigation.navigateToLocationsPage(),
    );
  };

  const { order } = store.snapshot.order;
  if (order) return decide(order);
  return restoreBasket(store).pipe(
    catchError(() => of(null)),
    map(decide),
  );
};
