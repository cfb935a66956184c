/*
 * Shows the rewards that can be redeemed online as cards, or nothing at all, not even the heading,
 * when none are left. Clicks go straight to CheckoutRewardsService, and its signals bring the
 * result back to the cards. The track key contains the id and isApplied, so a card is built anew
 * when either of them changes.
 */
import { Component, computed, inject, input } from '@angular/core';
import { mergeRewards, withoutCoupons } from '@app/core/utility/rewards';
import { RewardCardComponent } from '@app/pages/loyalty/reward-card/reward-card.component';
import { SectionFrameComponent } from '../section-frame.component';
import { CheckoutRewardsService } from './checkout-rewards.service';

/** The member's rewards, side by side. */
@Component({
  selector: 'app-checkout-rewards',
  imports: [RewardCardComponent, SectionFrameComponent],
  template: `
    @if (shown().length) {
      <app-section-frame [sectionTitle]="sectionTitle()">
        <div class="row-of-cards">
          @for (reward of shown(); track $index + ' ' + reward.rewardID + ' ' + reward.isApplied) {
            <app-reward-card
              [reward]="reward"
              [loadingReward]="rewards.loadingReward()"
              (clickedRedeem)="rewards.redeemedReward(reward)"
              (clickedRemove)="rewards.removedReward(reward)"
            />
          }
        </div>
      </app-section-frame>
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    .row-of-cards {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(260px, 1fr));
      gap: var(--ov-space-2);

      @media (max-width: 991.98px) {
        grid-auto-flow: column;
        grid-template-columns: none;
        grid-auto-columns: min(76vw, 300px);
        margin-inline: calc(-1 * var(--ov-space-2));
        padding-inline: var(--ov-space-2);
        overflow-x: auto;
      }
    }
  `,
})
export class RewardsSectionComponent {
  readonly sectionTitle = input('Your Rewards');

  /**
   * One loadingReward serves all cards: while it holds an id, a click on another card has no
   * effect.
   */
  protected readonly rewards = inject(CheckoutRewardsService);
  /**
   * Follows displayRewards, so a list read anew after a basket change reaches the cards without
   * further calls.
   */
  protected readonly shown = computed(() => withoutCoupons(mergeRewards(this.rewards.displayRewards())));
}
