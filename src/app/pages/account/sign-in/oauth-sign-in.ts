import { inject } from '@angular/core';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { UserService } from '@app/core/providers/user.service';
import { EMPTY, catchError, distinctUntilChanged, filter, switchMap, tap } from 'rxjs';

/**
 * Some brands' members sign in at the loyalty vendor's own page. There they go from our sign-in page, unless
 * they are just coming back from it with a code.
 */
export function followOauthSignIns(): void {
  const navigation = inject(NavigationService);
  const userService = inject(UserService);
  navigation.currentURL$
    .pipe(
      distinctUntilChanged(),
      filter((url) => url.startsWith(pageSlug('login')) && !/[?&]code=/.test(url)),
      switchMap(() =>
        userService
          .ask((provider) =>
            provider.isOauthEnabled().pipe(
              filter((isEnabled) => isEnabled),
              tap(() => provider.redirectToOauthPage()),
            ),
          )
          .pipe(catchError(() => EMPTY)),
      ),
    )
    .subscribe();
}
