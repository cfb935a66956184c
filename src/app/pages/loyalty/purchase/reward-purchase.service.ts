import { Injectable, inject, signal } from '@angular/core';
import { failureText } from '@app/core/messages/failure-text';
import { ToastService } from '@app/core/messages/toast.service';
import { remembered } from '@app/core/storage/remembered';
import { PurchaseableReward } from '@app/records/purchaseable-reward';
import { AppStore } from '@app/actions/app-store';
import { PurchaseReward, SetRewardsBalances } from '@app/actions/user.actions';
import { OpenPurchaseService } from '@app/pages/purchase-wizard/open-purchase.service';
import { MemberRewards } from '../member-rewards.service';

/** The answer is lost, or the member has reloaded the page before it came. */
const unheardPurchase =
  'We didn’t hear whether you got your last reward. Please check your points and rewards before you try again.';

/** Buys rewards with the member's points, one after the other. */
@Injectable({ providedIn: 'root' })
export class RewardPurchase {
  private readonly store = inject(AppStore);
  private readonly toast = inject(ToastService);
  private readonly rewards = inject(MemberRewards);
  private readonly purchases = inject(OpenPurchaseService);

  /** Stays true until the new balance is there, since the old one may no longer be enough for the next reward. */
  readonly purchasingReward = signal(false);
  private running = 0;
  private last: Promise<unknown> = Promise.resolve();

  /** Answers whether the reward was bought. The member has been told by then. */
  async purchaseReward(reward: PurchaseableReward): Promise<boolean> {
    const buyer = this.memberID();
    this.running++;
    this.purchasingReward.set(true);
    const isBought = this.last.then(() => this.buy(reward, buyer));
    // After a failure, too: if only the answer was lost, the points are spent.
    this.last = isBought.then(this.rewards.loadWithPoints);
    this.last.then(() => this.purchasingReward.set(--this.running > 0));
    return isBought;
  }

  private async buy(reward: PurchaseableReward, buyer: string | null | undefined): Promise<boolean> {
    // The next member's points must not pay for it.
    if (this.memberID() !== buyer) return false;
    const { openRewardPurchase } = remembered;
    if (openRewardPurchase.get()) {
      await this.warn(buyer);
      return false;
    }
    try {
      await this.purchases.charge(openRewardPurchase, new PurchaseReward(reward));
      this.purchases.close(openRewardPurchase);
      if (this.memberID() !== buyer) return false;
      const { textField } = this.store.snapshot.app;
      this.tell(textField?.purchase_rewards_success_text || 'Reward Purchased', 'success');
      return true;
    } catch (failure) {
      if (openRewardPurchase.get()) await this.warn(buyer);
      else this.tell(failureText(failure), 'danger');
      return false;
    }
  }

  /** The next press buys again, but not before the member can see whether the points are spent. */
  private async warn(buyer: string | null | undefined): Promise<void> {
    this.tell(unheardPurchase, 'danger');
    if (await this.store.tryRun(new SetRewardsBalances(buyer ?? null))) {
      this.purchases.close(remembered.openRewardPurchase);
    }
  }

  private memberID = () => this.store.snapshot.user.user?.userID;

  private tell(message: string, kind: 'success' | 'danger'): void {
    this.toast.showDismissableOverlayToast(message, `ov-toast-${kind}`, 8000);
  }
}
