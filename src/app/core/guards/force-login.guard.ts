import { inject } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { AppStore } from '@app/actions/app-store';
import { forkJoin, map, of, switchMap } from 'rxjs';

/**
 * For brands that only take orders from members. Where there are no accounts, as at some brands' kiosks and
 * tables, everybody may order.
 */
export const ForceLoginGuard: CanActivateFn = () => {
  const store = inject(AppStore);
  const navigation = inject(NavigationService);
  const isMember = store.whenSet(({ user }) => user.user).pipe(map(({ isGuest }) => !isGuest));

  return forkJoin([
    store.whenSet(({ app }) => app.mainSettings),
    store.whenSet(({ app }) => app.vendorSetup),
  ]).pipe(
    switchMap(([{ force_login }, { user_provider }]) =>
      force_login && user_provider !== 'none' ? isMember : of(true),
    ),
    map((isAllowed) => isAllowed || navigation.refuse(() => navigation.navigateToLoginPage())),
  );
};
