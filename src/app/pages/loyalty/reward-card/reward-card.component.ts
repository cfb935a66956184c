import { DatePipe } from '@angular/common';
import { Component, computed, inject, input, output } from '@angular/core';
import { AmountPipe } from '@app/core/ui/amount.pipe';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { CustomIconComponent } from '@app/core/ui/custom-icon.component';
import { Reward } from '@app/records/reward';
import { VendorID } from '@app/records/vendor-id';
import { AppStore } from '@app/actions/app-store';

/** One of the member's rewards: a tile in lists, a small label among the amounts of an order. */
@Component({
  selector: 'app-reward-card',
  imports: [AmountPipe, BusyButtonComponent, CustomIconComponent, DatePipe],
  templateUrl: './reward-card.component.html',
  styleUrl: './reward-card.component.scss',
  host: {
    '[class.ov-card]': '!isCart()',
    '[class.pill]': 'isCart()',
    '[class.dashed]': 'isCart() ? !isAppliedPill() : !reward()',
  },
})
export class RewardCardComponent {
  /** Without a reward, the tile says how to earn one. */
  readonly reward = input<Reward | null>();
  readonly isCart = input(false);
  /** The reward will be applied to the next order. */
  readonly isStaged = input(false);
  /** The id of the reward that is being redeemed or removed. */
  readonly loadingReward = input<VendorID | null>(null);
  /** Shows the reward without buttons. */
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
