/*
 * Lets members through, sends guests to the login page, and blocks the navigation if waiting for
 * the user fails. The decision waits until the store has a user.
 */
import { inject } from '@angular/core';
import { CanActivateFn, Router } from '@angular/router';
import { ModeService } from '@app/core/mode/mode.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { takeOverEntry } from '@app/core/navigation/take-over-entry';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { AppStore } from '@app/actions/app-store';
import { catchError, map, of } from 'rxjs';

/** Only members can host a group order. Guests are sent to sign in and then return. */
export const GroupOrderGuard: CanActivateFn = ({ queryParams }) => {
  const navigation = inject(NavigationService);
  const router = inject(Router);
  // At a table the details page opens the group order itself, so guests return there whichever
  // page they asked for.
  const returnUrl = inject(ModeService).mode === 'tableside' ? 'group-order/details' : 'group-order/start';
  // Query parameters are kept, but returnUrl comes last and replaces one that is there already.
  const signIn = () =>
    router.navigate([pageSlug('login')], {
      ...takeOverEntry(router),
      queryParams: { ...queryParams, returnUrl },
    });

  return inject(AppStore)
    .whenSet(({ user }) => user.user)
    .pipe(
      map(({ isGuest }) => !isGuest || navigation.refuse(signIn)),
      catchError(() => of(false)),
    );
};
