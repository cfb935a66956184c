import { inject } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { AppStore } from '@app/actions/app-store';
import { map } from 'rxjs';
import { requestedSlug } from './requested-slug';

/** Opens a page that the brand has written. */
export const CustomPageGuard: CanActivateFn = (_route, { url }) => {
  const navigation = inject(NavigationService);
  return inject(AppStore)
    .whenSet(({ app }) => app.customPages)
    .pipe(
      map((pages) => {
        if (pages.some(({ slug }) => slug === requestedSlug(url))) return true;
        // Facebook has sent the guest back from signing in there.
        const isFromFacebook = /fb|facebook/.test(url.split('#')[0]);
        return navigation.refuse(() =>
          isFromFacebook ? navigation.navigateToLoginPage() : navigation.navigateTo404Page(),
        );
      }),
    );
};
