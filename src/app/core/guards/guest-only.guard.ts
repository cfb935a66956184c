import { inject } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { AppStore } from '@app/actions/app-store';
import { map } from 'rxjs';

/** Sends members away from pages that are only for guests, such as the sign-in. */
export const GuestOnlyGuard: CanActivateFn = () => {
  const navigation = inject(NavigationService);
  return inject(AppStore)
    .whenSet(({ user }) => user.user)
    .pipe(map(({ isGuest }) => isGuest || navigation.refuse(() => navigation.navigateToProfilePage())));
};
