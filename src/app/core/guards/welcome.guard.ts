/*
 * Decides from the main settings whether the welcome page opens. The web case is tested first, so
 * loyalty_first_welcome_page counts there only if the home page leads on to the locations.
 */
import { inject } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { ModeService } from '@app/core/mode/mode.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { AppStore } from '@app/actions/app-store';
import { map } from 'rxjs';

/** On web sites the home page welcomes the guest, unless it leads straight to the restaurants. */
export const WelcomeGuard: CanActivateFn = () => {
  const mode = inject(ModeService);
  const navigation = inject(NavigationService);
  return inject(AppStore)
    .whenSet(({ app }) => app.mainSettings)
    .pipe(
      map(({ automatically_route_to_locations_page, loyalty_first_welcome_page }) => {
        // With the setting on, the home page would itself send the guest away, so it is no
        // destination here.
        if (mode.isWeb() && !automatically_route_to_locations_page) {
          return navigation.refuse(() => navigation.navigateToHomePage());
        }
        return !loyalty_first_welcome_page || navigation.refuse(() => navigation.navigateToProfilePage());
      }),
    );
};
