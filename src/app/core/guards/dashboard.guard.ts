import { inject } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { MobileService } from '@app/core/mode/mobile.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { AppStore } from '@app/actions/app-store';
import { map } from 'rxjs';

/** If there is no loyalty program, phones have no dashboard and open the member's data instead. */
export const DashboardGuard: CanActivateFn = () => {
  const navigation = inject(NavigationService);
  const { isMobile } = inject(MobileService);
  return inject(AppStore)
    .whenSet(({ app }) => app.vendorSetup)
    .pipe(
      map(
        ({ loyalty_provider }) =>
          loyalty_provider !== 'none' ||
          !isMobile ||
          navigation.refuse(() => navigation.navigateToEditProfilePage()),
      ),
    );
};
