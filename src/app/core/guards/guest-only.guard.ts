import { inject } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { AppStore } from '@app/actions/app-store';
import { map } from 'rxjs';
import { refuse } from './refuse';

/** Who has signed in has no use for this page. */
export const GuestOnlyGuard: CanActivateFn = () => {
  const navigation = inject(NavigationService);
  return inject(AppStore)
    .whenSet(({ user }) => user.user)
    .pipe(map(({ isGuest }) => isGuest || refuse(navigation.navigateToProfilePage())));
};
