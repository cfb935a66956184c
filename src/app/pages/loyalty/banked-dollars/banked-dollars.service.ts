import { Injectable, computed, inject, signal } from '@angular/core';
import { failureText } from '@app/core/messages/failure-text';
import { ToastMessage, ToastService } from '@app/core/messages/toast.service';
import { Dialog, DialogService } from '@app/core/ui/dialog.service';
import { Reward } from '@app/records/reward';
import { VendorID } from '@app/records/vendor-id';
import { AppStore } from '@app/actions/app-store';
import { RedeemRewardPoints, ReturnRewardPoints } from '@app/actions/user.actions';
import { dollarRewards } from './dollar-rewards';

/** Turns a member's banked dollars into rewards for the till, and back. */
@Injectable({ providedIn: 'root' })
export class BankedDollars {
  private readonly store = inject(AppStore);
  private readonly dialogs = inject(DialogService);
  private readonly toast = inject(ToastService);

  private readonly activity = this.store.selectSignal(({ user }) => user.activity);
  private readonly currencyCode = this.store.selectSignal(({ order }) => order.currencyCode);
  readonly rewards = computed(() => dollarRewards(this.activity(), this.currencyCode()));
  readonly isConverting = signal(false);
  /** The id of the reward that is being turned back into dollars. */
  readonly returning = signal<VendorID | null>(null);
  private refusal: ToastMessage | null = null;

  /** `amount` is what the member typed. Answers whether there is a reward now. */
  async convert(amount: string): Promise<boolean> {
    const dollars = Number(amount);
    if (!(dollars > 0) || this.isConverting()) return false;
    this.isConverting.set(true);
    const isDone = await this.run(new RedeemRewardPoints(dollars));
    this.isConverting.set(false);
    return isDone;
  }

  /** Shows the reward's code, and offers to turn it back into dollars. */
  async show(reward: Reward): Promise<void> {
    if (this.dialogs.hasOpen()) return;
    const dialog: Dialog = await this.dialogs.open(
      import('../redemption/in-store-redemption.component').then((file) => file.InStoreRedemptionComponent),
      {
        inputs: { reward },
        on: { clickedVoidPoints: () => dialog.close('return') },
      },
    );
    if ((await dialog.result) !== 'return') return;
    this.returning.set(reward.rewardID);
    await this.run(new ReturnRewardPoints(reward));
    this.returning.set(null);
  }

  private async run(action: object): Promise<boolean> {
    if (this.refusal) this.toast.remove(this.refusal);
    try {
      await this.store.run(action);
      return true;
    } catch (failure) {
      this.refusal = this.toast.danger(failureText(failure));
      return false;
    }
  }
}
