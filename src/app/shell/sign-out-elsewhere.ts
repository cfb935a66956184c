import { inject } from '@angular/core';
import { AppRestartService } from '@app/core/platform/app-restart.service';
import { TokenManagerService } from '@app/core/platform/token-manager.service';
import { UserService } from '@app/core/providers/user.service';
import { AppStore } from '@app/actions/app-store';
import { InitializeUser } from '@app/actions/user.actions';
import { injectPaymentEnd } from '@app/store/order/payment-end';
import { runningPayment } from '@app/store/order/running-payment';
import { filter, map, switchMap } from 'rxjs';

/**
 * If a member signs out in another tab, this tab goes on as a guest's. If somebody else signs in there, it
 * starts anew, since all that it shows belongs to the first member. The basket stays.
 */
export function followSignOutElsewhere(): void {
  const store = inject(AppStore);
  const users = inject(UserService);
  const app = inject(AppRestartService);
  const paymentEnd = injectPaymentEnd();

  inject(TokenManagerService)
    .member$.pipe(
      switchMap((member) => store.whenSet(({ user }) => user.user).pipe(map((user) => ({ member, user })))),
      filter(({ member, user }) => !user.isGuest && !users.isNamed(member, user)),
    )
    .subscribe(({ member }) => {
      if (!member) store.dispatch(new InitializeUser());
      else if (runningPayment.basketID()) paymentEnd().subscribe(() => app.restart());
      else app.restart();
    });
}
