import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { AppStore } from '@app/actions/app-store';
import { filter } from 'rxjs';
import { followExpiredSignIn } from './expired-sign-in';

/**
 * Leaves the page if the member signs out, also in another tab, so that no data stays on the screen. Whose sign-in has
 * expired comes back after signing in again.
 */
export function leaveWithMember(): void {
  const navigation = inject(NavigationService);
  inject(AppStore)
    .select(({ user }) => !!user.user?.isGuest)
    .pipe(filter(Boolean), takeUntilDestroyed())
    .subscribe(() => navigation.navigateToLocationsPage());
  followExpiredSignIn();
}
