/*
 * Lists the store's rewards as cards and sends each press to the purchase service. The cards share
 * one balance and one purchasing flag, and the flag reaches all of them, not just the pressed one.
 * After a successful purchase the parent gets an event and can close its page. The layout input
 * becomes the host's class, and the style rules pick the columns by it.
 */
import { Component, DestroyRef, computed, inject, input, output } from '@angular/core';
import { cheapestFirst } from '@app/core/utility/rewards';
import { PurchaseableReward } from '@app/records/purchaseable-reward';
import { AppStore } from '@app/actions/app-store';
import { PurchaseableRewardCardComponent } from './purchaseable-reward-card.component';
import { RewardPurchase } from './reward-purchase.service';

/** The rewards that are for sale, the cheapest first. A press buys one at once. */
@Component({
  selector: 'app-purchaseable-rewards',
  imports: [PurchaseableRewardCardComponent],
  template: `
    @for (reward of rewards(); track reward.rewardID) {
      <app-purchaseable-reward-card
        [purchaseableReward]="reward"
        [availablePoints]="balances()?.points"
        [pointsUnit]="balances()?.pointsUnit || 'points'"
        [setLoading]="purchase.purchasingReward()"
        (rewardClicked)="buy(reward)"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--ov-space-2);
      grid-template-columns: repeat(2, minmax(0, 1fr));
    }

    @media (min-width: 768px) {
      :host(.grid) {
        grid-template-columns: repeat(3, minmax(0, 1fr));
      }
    }

    @media (min-width: 992px) {
      :host(.strip) {
        grid-template-columns: repeat(3, minmax(0, 1fr));
      }
    }

    @media (min-width: 1200px) {
      :host(:not(.pairs)) {
        grid-template-columns: repeat(4, minmax(0, 1fr));
      }
    }

    @media (max-width: 575.98px) {
      :host(.strip) {
        grid-auto-columns: 66vw;
        grid-auto-flow: column;
        grid-template-columns: none;
        // Holds the cards' hidden texts, which would widen the page.
        position: relative;
        margin-inline: calc(-1 * var(--ov-space-2));
        // Also leaves room for the focus rings.
        padding: 4px var(--ov-space-2);
        overflow-x: auto;
        scrollbar-width: none;
      }
    }
  `,
  host: { '[class]': 'layout()' },
})
export class PurchaseableRewardsComponent {
  /** On phones a strip is a row that scrolls sideways. Pairs stay pairs on wide screens, too. */
  readonly layout = input<'grid' | 'strip' | 'pairs'>('grid');
  /**
   * Carries no reward, only the news that a purchase succeeded. Failed purchases emit nothing.
   */
  readonly purchased = output<void>();

  private readonly store = inject(AppStore);
  private readonly destroyRef = inject(DestroyRef);
  protected readonly purchase = inject(RewardPurchase);

  /**
   * Can be empty. The cards then get no points, which they count as 0, and the unit falls back to
   * points.
   */
  protected readonly balances = this.store.selectSignal(({ user }) => user.rewardPoints);
  private readonly held = this.store.selectSignal(({ user }) => user.purchaseableRewards);
  /**
   * Sorted again whenever the held rewards change. The template tracks cards by rewardID, so a
   * card keeps its element and its busy state when the order changes.
   */
  protected readonly rewards = computed(() => cheapestFirst(this.held()));

  /**
   * Relies on the service for the whole purchase and looks only at whether it succeeded. Messages
   * about failures are not made here.
   */
  protected async buy(reward: PurchaseableReward): Promise<void> {
    const isBought = await this.purchase.purchaseReward(reward);
    // The page can close while the purchase runs. The purchase still counts, but the output of a
    // destroyed component throws when it emits.
    if (isBought && !this.destroyRef.destroyed) this.purchased.emit();
  }
}
