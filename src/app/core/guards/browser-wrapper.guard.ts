import { inject } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { AppStore } from '@app/actions/app-store';
import { map } from 'rxjs';

/** The phone apps of some brands show the vendor's own ordering site instead of these pages. */
export const BrowserWrapperGuard: CanActivateFn = () => {
  const store = inject(AppStore);
  const navigation = inject(NavigationService);
  return store
    .whenSet(({ app }) => app.vendorSetup)
    .pipe(
      map(
        () =>
          store.snapshot.app.canRedeem || navigation.refuse(() => navigation.navigateToBrowserWrapperPage()),
      ),
    );
};
