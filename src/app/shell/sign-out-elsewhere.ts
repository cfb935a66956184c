import { inject } from '@angular/core';
import { AppRestartService } from '@app/core/platform/app-restart.service';
import { TokenManagerService } from '@app/core/platform/token-manager.service';
import { remembered } from '@app/core/storage/remembered';
import { AppStore } from '@app/actions/app-store';
import { InitializeUser } from '@app/actions/user.actions';

/**
 * If a member signs out in another tab, this tab goes on as a guest's. If somebody else signs in there, it
 * starts anew, since all that it shows belongs to the first member. The basket stays.
 */
export function followSignOutElsewhere(): void {
  const store = inject(AppStore);
  const app = inject(AppRestartService);
  inject(TokenManagerService).member$.subscribe((member) => {
    const own = remembered.memberInTab.get();
    if (!own || own === member) return;
    if (member) app.restart();
    else store.dispatch(new InitializeUser());
  });
}
