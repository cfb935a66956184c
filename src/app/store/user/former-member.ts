import { Injectable, inject } from '@angular/core';
import { LoyaltyService } from '@app/core/providers/loyalty.service';
import { UserService } from '@app/core/providers/user.service';
import { remembered } from '@app/core/storage/remembered';
import { User } from '@app/records/user';
import { AppStore } from '@app/actions/app-store';
import { RemovePromoCode, RemoveReward, StageReward } from '@app/actions/order.actions';
import { UserContext } from '@app/actions/user-state.model';
import { BasketQueue } from '@app/store/order/basket-queue';
import { forkJoin, of, switchMap } from 'rxjs';
import { withoutMember } from './without-member';

/** What a member leaves behind who didn't sign out in this tab. */
@Injectable({ providedIn: 'root' })
export class FormerMember {
  private readonly store = inject(AppStore);
  private readonly userService = inject(UserService);
  private readonly loyaltyService = inject(LoyaltyService);
  private readonly basketQueue = inject(BasketQueue);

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
    this.returnRewards();
  }

  /**
   * The former member's rewards pay for nobody else's order. Where rewards are coupons, an ordinary coupon can't
   * be told from them, so it goes, too.
   */
  private returnRewards(): void {
    this.store.dispatch(new StageReward(null));
    // One may still be on its way to the basket.
    this.basketQueue
      .join({}, of(null))
      .pipe(
        switchMap(() =>
          forkJoin([this.store.whenSet(({ order }) => order.order), this.loyaltyService.getService()]),
        ),
      )
      .subscribe(([{ appliedRewards, appliedCouponCode }, loyalty]) => {
        appliedRewards.forEach((reward) => this.store.tryRun(new RemoveReward(reward)));
        if (appliedCouponCode && loyalty?.redeemsWithCoupons) this.store.tryRun(new RemovePromoCode());
      });
  }
}
