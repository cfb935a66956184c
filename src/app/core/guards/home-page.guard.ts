/*
 * Decides whether the home page opens or another page takes its place, once the main settings have
 * arrived. On the web the setting for the locations page alone decides. Elsewhere a kiosk or table
 * gets the home page at once, and other guests wait for the user as well, a second wait that
 * switchMap joins to the first.
 */
import { inject } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { isAtRestaurant } from '@app/core/mode/at-restaurant';
import { ModeService } from '@app/core/mode/mode.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { AppStore } from '@app/actions/app-store';
import { map, of, switchMap } from 'rxjs';

/** A visit begins on the home page, at the restaurants or with a welcome, as the brand decides. */
export const HomePageGuard: CanActivateFn = () => {
  const store = inject(AppStore);
  const mode = inject(ModeService);
  const navigation = inject(NavigationService);

  return store
    .whenSet(({ app }) => app.mainSettings)
    .pipe(
      switchMap(({ automatically_route_to_locations_page, show_welcome_for_guests }) => {
        if (mode.isWeb()) {
          return of(
            !automatically_route_to_locations_page ||
              navigation.refuse(() => navigation.navigateToLocationsPage(true)),
          );
        }
        // Only guests on their own devices see the welcome page.
        if (isAtRestaurant(mode.mode)) {
          return of(true);
        }
        return store
          .whenSet(({ user }) => user.user)
          .pipe(
            map(({ isGuest }) => {
              // With show_welcome_for_guests off, canRedeem false and isGuest false still lead to
              // the welcome page, while a guest stays on the home page.
              const isWrapped = !store.snapshot.app.canRedeem;
              const isWelcomed = show_welcome_for_guests || (isWrapped && !isGuest);
              return !isWelcomed || navigation.refuse(() => navigation.navigateToWelcomePage());
            }),
          );
      }),
    );
};
