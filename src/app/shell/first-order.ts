import { inject } from '@angular/core';
import { isAtTable } from '@app/core/mode/at-table';
import { restoreBasket } from '@app/core/navigation/restore-basket';
import { remembered } from '@app/core/storage/remembered';
import { SetUserSavedAddress } from '@app/actions/location.actions';
import { AppStore } from '@app/actions/app-store';
import { catchError, filter, of, switchMap } from 'rxjs';

/**
 * Restores the basket of an earlier visit, then the places that the guest ordered from. Tables start without
 * either. Only if an order may have been placed there, its guest has to see the receipt.
 */
export function restoreFirstOrder(): void {
  const store = inject(AppStore);
  isAtTable()
    .pipe(
      filter((isTable) => !isTable || remembered.paidBasketID.get() !== null),
      switchMap((isTable) =>
        restoreBasket(store).pipe(
          catchError(() => of(null)),
          filter(() => !isTable),
        ),
      ),
    )
    .subscribe(() => {
      const saved = remembered.savedAddresses.get();
      if (saved?.length) store.dispatch(new SetUserSavedAddress(saved));
    });
}
