import { Injectable, inject, signal } from '@angular/core';
import { failureText } from '@app/core/messages/failure-text';
import { ToastService } from '@app/core/messages/toast.service';
import { PurchaseableReward } from '@app/records/purchaseable-reward';
import { AppStore } from '@app/actions/app-store';
import { PurchaseReward } from '@app/actions/user.actions';
import { MemberRewards } from '../member-rewards.service';

/** Buys rewards with the member's points, one after the other. */
@Injectable({ providedIn: 'root' })
export class RewardPurchase {
  private readonly store = inject(AppStore);
  private readonly toast = inject(ToastService);
  private readonly rewards = inject(MemberRewards);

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
    try {
      const { app } = await this.store.run(new PurchaseReward(reward));
      if (this.memberID() !== buyer) return false;
      this.tell(app.textField?.purchase_rewards_success_text || 'Reward Purchased', 'success');
      return true;
    } catch (failure) {
      this.tell(failureText(failure), 'danger');
      return false;
    }
  }

  private memberID = () => this.store.snapshot.user.user?.userID;

  private tell(message: string, kind: 'success' | 'danger'): void {
    this.toast.showDismissableOverlayToast(message, `ov-toast-${kind}`, 8000);
  }
}
