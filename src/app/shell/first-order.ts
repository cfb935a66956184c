import { inject } from '@angular/core';
import { UserLocationService } from '@app/core/geo/user-location.service';
import { ModeService } from '@app/core/mode/mode.service';
import { SetUserSavedAddress } from '@app/store/catalogue/location.actions';
import { InitializeOrder } from '@app/store/catalogue/order.actions';
import { AppStore } from '@app/store/catalogue/app-store';
import { switchMap } from 'rxjs';

/** Takes up the basket of an earlier visit, then the places that the guest ordered from. Tables start afresh. */
export function restoreFirstOrder(): void {
  const store = inject(AppStore);
  const places = inject(UserLocationService);
  if (inject(ModeService).mode === 'tableside') return;

  store
    .whenSet(({ user }) => user.user)
    .pipe(switchMap(({ userID }) => store.dispatch(new InitializeOrder(userID))))
    .subscribe(() => {
      const saved = places.getSavedAddresses();
      if (saved.length) store.dispatch(new SetUserSavedAddress(saved));
    });
}
