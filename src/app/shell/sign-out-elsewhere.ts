import { inject } from '@angular/core';
import { TokenManagerService } from '@app/core/platform/token-manager.service';
import { AppStore } from '@app/actions/app-store';
import { InitializeUser } from '@app/actions/user.actions';

/** If a member signs out in another tab, this tab goes on as a guest's. The basket stays. */
export function followSignOutElsewhere(): void {
  const store = inject(AppStore);
  inject(TokenManagerService).lost$.subscribe(() => {
    if (store.snapshot.user.user?.isGuest === false) store.dispatch(new InitializeUser());
  });
}
