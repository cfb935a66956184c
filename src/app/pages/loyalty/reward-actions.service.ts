/*
 * Carries out what a member chooses to do with a reward: stage it for the next order, get a code
 * for the register, or take it back. `redeemedReward` is the usual entry and asks in a dialog only
 * if the register can redeem, too. The result of each action is kept in the store, and a failed
 * one ends as a toast. The dialogs' components are imported only when they are needed.
 */
import { Injectable, inject } from '@angular/core';
import { failureText } from '@app/core/messages/failure-text';
import { ToastService } from '@app/core/messages/toast.service';
import { LoyaltyService } from '@app/core/providers/loyalty.service';
import { Dialog, DialogService } from '@app/core/ui/dialog.service';
import { Reward } from '@app/records/reward';
import { AppStore } from '@app/actions/app-store';
import { RemoveReward, StageReward } from '@app/actions/order.actions';
import { RedeemInStoreReward } from '@app/actions/user.actions';
import { canBeUsedIn } from '@app/store/order/own-rewards';

/** The actions for a member's reward. */
@Injectable({ providedIn: 'root' })
export class RewardActions {
  private readonly store = inject(AppStore);
  private readonly loyalty = inject(LoyaltyService);
  private readonly dialogs = inject(DialogService);
  private readonly toast = inject(ToastService);

  /** If the reward can also be redeemed at the till, the member is asked where to use it. */
  async redeemedReward(reward: Reward): Promise<void> {
    if (!this.loyalty.facts().redeemsAtRegister) return this.stage(reward);
    // A second tap must not put another question on top of the first.
    if (this.dialogs.hasOpen()) return;

    const question: Dialog = await this.dialogs.open(
      import('./redemption/mobile-redemption.component').then((file) => file.MobileRedemptionComponent),
      {
        inputs: { reward },
        on: {
          clickedRedeem: () => {
            question.close();
            // Not awaited, which is fine because `stage` catches the failure of its action itself.
            this.stage(reward);
          },
          clickedRedeemInStore: () => this.redeemedInStoreReward(reward, question),
        },
      },
    );
  }

  /** `question` is the open dialog, which closes when the code is there. */
  async redeemedInStoreReward(reward: Reward, question?: Dialog): Promise<void> {
    try {
      // `run` resolves to the state after the action, where the redeemed reward is found.
      const { inStoreReward } = (await this.store.run(new RedeemInStoreReward(reward))).user;
      question?.close();
      // The state could hold another reward than the one asked for, whose code must not be shown.
      // In that case the question just closes.
      if (inStoreReward?.rewardID === reward.rewardID) await this.openInStoreRedemption(inStoreReward);
    } catch (failure) {
      question?.close();
      this.toast.danger(failureText(failure));
    }
  }

  async openInStoreRedemption(reward: Reward): Promise<void> {
    await this.dialogs.open(
      import('./redemption/in-store-redemption.component').then((file) => file.InStoreRedemptionComponent),
      { inputs: { reward } },
    );
  }

  /** A reward that only waits for the next order isn't in the basket yet. */
  async removedReward(reward: Reward): Promise<void> {
    const unstage = new StageReward(null);
    try {
      // An applied reward is cleared from both places in a single run, so there is one `catch` for
      // the two actions.
      await this.store.run(reward.isApplied ? [unstage, new RemoveReward(reward)] : unstage);
    } catch (failure) {
      this.toast.danger(failureText(failure));
    }
  }

  /**
   * Does nothing until the points are loaded, as the dialog needs them as its input.
   */
  async openRewardsBalances(): Promise<void> {
    const { rewardPoints } = this.store.snapshot.user;
    if (!rewardPoints || this.dialogs.hasOpen()) return;
    await this.dialogs.open(
      import('./balances/rewards-balances.component').then((file) => file.RewardsBalancesComponent),
      { inputs: { balanceTotals: rewardPoints } },
    );
  }

  /**
   * Every way into the cart leads through here, so the check for group orders can't be bypassed by
   * the dialog.
   */
  private async stage(reward: Reward): Promise<void> {
    if (!canBeUsedIn(this.store.snapshot.order.groupOrder, reward)) {
      this.toast.info('Please use this reward with an order of your own.');
      return;
    }
    try {
      await this.store.run(new StageReward(reward));
      this.toast.success('Reward added to cart');
    } catch (failure) {
      this.toast.danger(failureText(failure));
    }
  }
}
