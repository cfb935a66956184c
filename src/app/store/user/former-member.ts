import { Injectable, inject } from '@angular/core';
import { UserService } from '@app/core/providers/user.service';
import { remembered } from '@app/core/storage/remembered';
import { User } from '@app/records/user';
import { AppStore } from '@app/actions/app-store';
import { StageReward } from '@app/actions/order.actions';
import { UserContext } from '@app/actions/user-state.model';
import { onDemand } from '@app/store/on-demand';
import { withoutMember } from './without-member';

/** What a member leaves behind who didn't sign out in this tab. */
@Injectable({ providedIn: 'root' })
export class FormerMember {
  private readonly store = inject(AppStore);
  private readonly userService = inject(UserService);
  private readonly rewards = onDemand(() =>
    import('@app/store/order/order-rewards').then((file) => file.OrderRewards),
  );

  /**
   * If somebody else than `user` was signed in in this tab, nothing of what that member has typed or chosen
   * stays but the basket.
   */
  makeWayFor(user: User, ctx: UserContext): void {
    const member = this.userService.nameOf(user);
    const former = remembered.memberInTab.get();
    if (member) remembered.memberInTab.set(member);
    else remembered.memberInTab.clear();
    if (!former || this.userService.isNamed(former, user)) return;
    remembered.checkoutAnswers.clear();
    remembered.giftCards.clear();
    remembered.previousOrder.clear();
    remembered.openBalanceReload.clear();
    remembered.openRewardPurchase.clear();
    ctx.setState(withoutMember(ctx.getState()));
    this.store.dispatch(new StageReward(null));
    // The visit goes on, whether this works or not.
    this.rewards((rewards) => rewards.returnOwn()).subscribe({ error: () => {} });
  }
}
