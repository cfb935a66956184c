import { inject } from '@angular/core';
import { AppRestartService } from '@app/core/platform/app-restart.service';
import { TokenManagerService } from '@app/core/platform/token-manager.service';
import { UserService } from '@app/core/providers/user.service';
import { AppStore } from '@app/actions/app-store';
import { InitializeUser } from '@app/actions/user.actions';
import { BasketQueue } from '@app/store/order/basket-queue';
import { runningPayment } from '@app/store/order/running-payment';
import { filter, map, of, switchMap, take } from 'rxjs';

/**
 * If a member signs out in another tab, this tab goes on as a guest's. If somebody else signs in there, it
 * starts anew, since all that it shows belongs to the first member. The basket stays.
 */
export function followSignOutElsewhere(): void {
  const store = inject(AppStore);
  const users = inject(UserService);
  const app = inject(AppRestartService);
  const queue = inject(BasketQueue);

  /** Answers when the payment has ended, and the guest has seen the confirmation if the order was placed. */
  const afterPayment = () => {
    const { previousOrder } = store.snapshot.order;
    return queue.join({}, of(null)).pipe(
      switchMap(() => store.select(({ order }) => !order.order || order.previousOrder === previousOrder)),
      filter(Boolean),
      take(1),
    );
  };

  inject(TokenManagerService)
    .member$.pipe(
      switchMap((member) => store.whenSet(({ user }) => user.user).pipe(map((user) => ({ member, user })))),
      filter(({ member, user }) => !user.isGuest && !users.isNamed(member, user)),
    )
    .subscribe(({ member }) => {
      if (!member) store.dispatch(new InitializeUser());
      else if (runningPayment.basketID()) afterPayment().subscribe(() => app.restart());
      else app.restart();
    });
}
