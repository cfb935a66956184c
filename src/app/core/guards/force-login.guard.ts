import { inject } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { AppStore } from '@app/store/catalogue/app-store';
import { map, of, switchMap } from 'rxjs';
import { refuse } from './refuse';

/** For brands that take orders from members only. */
export const ForceLoginGuard: CanActivateFn = () => {
  const store = inject(AppStore);
  const navigation = inject(NavigationService);
  const isMember = store.whenSet(({ user }) => user.user).pipe(map(({ isGuest }) => !isGuest));

  return store
    .whenSet(({ app }) => app.mainSettings)
    .pipe(
      switchMap(({ force_login }) => (force_login ? isMember : of(true))),
      map((isAllowed) => isAllowed || refuse(navigation.navigateToLoginPage())),
    );
};
