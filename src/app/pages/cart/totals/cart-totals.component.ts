/*
 * Shows the rewards and amounts of the order in the store, and changes the rewards by dispatching
 * actions. The signals follow the store, so a finished action shows up without copying its result
 * here. The group order decides which rewards are the guest's own, whether a staged reward appears
 * and whether a linked coupon is offered. Several members read the order without a null check, so
 * the component may only be rendered while there is one.
 */
import { Component, computed, inject, input, output, signal } from '@angular/core';
import { ModeService } from '@app/core/mode/mode.service';
import { withoutCoupons } from '@app/core/utility/rewards';
import { ErrorService } from '@app/core/messages/error.service';
import { ToastService } from '@app/core/messages/toast.service';
import { remembered } from '@app/core/storage/remembered';
import { AmountRow, AmountRowsComponent } from '@app/core/ui/amount-rows.component';
import { AmountPipe } from '@app/core/ui/amount.pipe';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { isFriend } from '@app/records/group-order';
import { Reward } from '@app/records/reward';
import { VendorID } from '@app/records/vendor-id';
import { CartService } from '@app/pages/ordering/basket/cart.service';
import { RewardCardComponent } from '@app/pages/loyalty/reward-card/reward-card.component';
import { AppStore } from '@app/actions/app-store';
import { RemoveReward, StageReward } from '@app/actions/order.actions';
import { canBeUsedIn, ownPart } from '@app/store/order/own-rewards';
import { finalize } from 'rxjs';

/** The rewards, the amounts and the button to the checkout. Shown if there is something in the basket. */
@Component({
  selector: 'app-cart-totals',
  imports: [AmountPipe, AmountRowsComponent, BusyButtonComponent, RewardCardComponent],
  templateUrl: './cart-totals.component.html',
  styleUrl: './cart-totals.component.scss',
  host: { '[class.phone]': "mode.mode === 'mobile'" },
})
export class CartTotalsComponent {
  /** Shows only the subtotal. */
  readonly hideLineItems = input(false);
  readonly hideCheckoutButton = input(false);

  readonly addMoreToggleCart = output<void>();

  private readonly store = inject(AppStore);
  private readonly errors = inject(ErrorService);
  private readonly toast = inject(ToastService);
  protected readonly cart = inject(CartService);
  protected readonly mode = inject(ModeService);

  protected readonly order = this.store.selectSignal(({ order }) => order.order);
  private readonly groupOrder = this.store.selectSignal(({ order }) => order.groupOrder);
  /**
   * A staged reward that can't be used in the current group order is only hidden here. It stays in
   * the store and shows again once it can be used.
   */
  protected readonly stagedReward = this.store.selectSignal(({ order: { stagedReward, groupOrder } }) =>
    stagedReward && canBeUsedIn(groupOrder, stagedReward) ? stagedReward : null,
  );
  /**
   * The id of the reward that is being removed, or null if there is none.
   */
  protected readonly loadingReward = signal<VendorID | null>(null);

  protected readonly rows = computed<AmountRow[]>(() => {
    const { tipCents, taxCents, fees } = this.order()!;
    // Tip and tax are left out if they are zero or missing, but fees are listed even at 0. A tip
    // of 300, no tax and one fee of 0 give two rows: the tip and the fee.
    return [
      ...[
        { label: 'Tip', cents: tipCents },
        { label: 'Tax', cents: taxCents },
      ].filter(({ cents }) => cents),
      ...fees.map(({ description, feeCents, note }) => ({ label: description, cents: feeCents, note })),
    ];
  });

  protected get isCompact(): boolean {
    return this.mode.mode === 'mobile' || this.mode.mode === 'tableside';
  }

  /** Beside a menu, coupons come last. */
  protected get appliedRewards(): Reward[] {
    const { appliedRewards } = this.order()!;
    if (this.isCompact) return appliedRewards;
    // Builds a new array, because the list belongs to the order in the store and must not be
    // sorted in place. Coupons keep their order among themselves.
    return [...withoutCoupons(appliedRewards), ...appliedRewards.filter(({ isCoupon }) => isCoupon)];
  }

  /** Friends in a group order leave the others' rewards alone. */
  protected isOwn(reward: Reward): boolean {
    // includes() compares by identity, so this has to be given a reward object from the current
    // order. A copy with the same id wouldn't count as own.
    return ownPart(this.order()!, this.groupOrder()).appliedRewards.includes(reward);
  }

  /** A coupon that came with a link. Friends in a group order don't come to the checkout, which applies it. */
  protected get coupon(): string | null {
    return isFriend(this.groupOrder()) ? null : remembered.linkedCoupon.get();
  }

  protected removedReward(reward: Reward): void {
    this.loadingReward.set(reward.rewardID);
    this.store
      .dispatch(new RemoveReward(reward))
      .pipe(finalize(() => this.loadingReward.set(null)))
      .subscribe({
        // Success needs no handler, since the order signal follows the store.
        error: (failure) => this.toast.danger(this.errors.checkoutError(failure)),
      });
  }

  protected unstageReward(): void {
    this.store.dispatch(new StageReward(null));
  }
}
