import { DatePipe } from '@angular/common';
import { Component, computed, inject, input, output } from '@angular/core';
import { AmountPipe } from '@app/core/ui/amount.pipe';
import { CustomIconComponent } from '@app/core/ui/custom-icon.component';
import { Reward } from '@app/integrations/records/reward';
import { VendorID } from '@app/integrations/records/vendor-id';
import { AppStore } from '@app/actions/app-store';

/** One reward of a member: a tile in lists, a pill among the totals of an order. */
@Component({
  selector: 'app-reward-card',
  imports: [AmountPipe, CustomIconComponent, DatePipe],
  templateUrl: './reward-card.component.html',
  styleUrl: './reward-card.component.scss',
  host: {
    '[class.ov-card]': '!isCart()',
    '[class.pill]': 'isCart()',
    '[class.dashed]': 'isCart() ? !isAppliedPill() : !reward()',
  },
})
export class RewardCardComponent {
  /** Without one, the tile says how to earn it. */
  readonly reward = input<Reward | null>();
  readonly isCart = input(false);
  /** The reward is to be applied with the next order. */
  readonly isStaged = input(false);
  /** The id of the reward that is being redeemed or removed. */
  readonly loadingReward = input<VendorID | null>(null);
  /** Shows the reward without anything to press. */
  readonly disabled = input(false);

  readonly clickedRedeem = output<VendorID | null>();
  readonly clickedRemove = output<VendorID | null>();
  readonly clickedUnstage = output<void>();

  protected readonly app = inject(AppStore).selectSignal(({ app }) => app);

  protected readonly isLoading = computed(() => {
    const id = this.reward()?.rewardID ?? null;
    return id !== null && id === this.loadingReward();
  });
  protected readonly isMarked = computed(() => !!this.reward()?.isApplied || this.isStaged());
  protected readonly isAppliedPill = computed(() => !!this.reward()?.isApplied && !this.isStaged());

  protected redeemClicked(): void {
    this.clickedRedeem.emit(this.reward()!.rewardID);
  }

  protected removeClicked(): void {
    this.clickedRemove.emit(this.reward()!.rewardID);
  }

  protected unstageReward(): void {
    this.clickedUnstage.emit();
  }
}
