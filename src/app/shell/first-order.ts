import { inject } from '@angular/core';
import { UserLocationService } from '@app/core/geo/user-location.service';
import { isAtTable } from '@app/core/mode/at-table';
import { SetUserSavedAddress } from '@app/actions/location.actions';
import { AppStore } from '@app/actions/app-store';
import { restoreBasket } from '@app/pages/order-start/restore-basket';
import { catchError, filter, of, switchMap } from 'rxjs';

/**
 * Restores the basket of an earlier visit, then the places that the guest ordered from. Tables start without
 * either.
 */
export function restoreFirstOrder(): void {
  const store = inject(AppStore);
  const userLocation = inject(UserLocationService);
  isAtTable()
    .pipe(
      filter((isTable) => !isTable),
      switchMap(() => restoreBasket(store)),
      catchError(() => of(null)),
    )
    .subscribe(() => {
      const saved = userLocation.getSavedAddresses();
      if (saved.length) store.dispatch(new SetUserSavedAddress(saved));
    });
}
