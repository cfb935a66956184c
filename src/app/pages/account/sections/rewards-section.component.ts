import { Component, computed, input, output } from '@angular/core';
import { RouterLink } from '@angular/router';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { withoutCoupons } from '@app/core/utility/rewards';
import { SkeletonCardComponent } from '@app/core/ui/skeleton-card.component';
import { LoyaltySection } from '@app/integrations/records/cms/main-settings';
import { Reward } from '@app/integrations/records/reward';
import { RewardsBalances } from '@app/integrations/records/rewards-balances';
import { RewardCardComponent } from '@app/pages/loyalty/reward-card/reward-card.component';
import { ListSectionComponent } from './list-section.component';
import { shownList } from './shown-list';

/** The member's rewards. What is to be done with one is up to the page. */
@Component({
  selector: 'app-rewards-section',
  imports: [ListSectionComponent, RewardCardComponent, RouterLink, SkeletonCardComponent],
  template: `
    <app-list-section
      iconKey="rewards_navigation_icon"
      icon="bi-award"
      iconText="Rewards"
      emptyHeading="You currently have no rewards."
      emptyText="Order now to start earning rewards!"
      [heading]="section()?.section_title || 'Rewards'"
      [isPage]="isDashboard()"
      [list]="list"
    >
      @if (!isDashboard()) {
        <a action class="ov-pill" [routerLink]="allRewards">View All Rewards</a>
      } @else if (displayBalances()?.rewardAmounts?.length) {
        <button action type="button" class="ov-pill" (click)="openRewardsBalances.emit()">
          View Expirations
        </button>
      }
      <div class="cards">
        @if (list.entries()) {
          @for (reward of rewards(); track reward) {
            <app-reward-card
              [reward]="reward"
              [isStaged]="isStaged(reward)"
              (clickedRedeem)="redeemReward.emit(reward)"
              (clickedRemove)="removeReward.emit(reward)"
            />
          }
        } @else {
          @for (_ of [1, 2, 3, 4, 5, 6]; track $index) {
            <app-skeleton-card [productCard]="true" />
          }
        }
      </div>
    </app-list-section>
  `,
  styles: `
    @use 'cards';

    .cards {
      @include cards.grid(577px, 1201px);
    }
  `,
})
export class RewardsSectionComponent {
  readonly section = input<LoyaltySection>();
  /** The page of rewards sets it: a look at what expires stands in place of the way there. */
  readonly isDashboard = input(false);
  readonly displayBalances = input<RewardsBalances | null>(null);
  /** To be applied with the next order. */
  readonly stagedReward = input<Reward | null>(null);

  readonly redeemReward = output<Reward>();
  readonly removeReward = output<Reward>();
  readonly openRewardsBalances = output<void>();

  protected readonly allRewards = pageSlug('rewards');
  protected readonly list = shownList(({ user }) => user.rewards);
  protected readonly rewards = computed(() => withoutCoupons(this.list.entries()));

  /** Some vendors have no reference for any of their rewards. */
  protected isStaged({ externalRef }: Reward): boolean {
    return externalRef !== null && externalRef === this.stagedReward()?.externalRef;
  }
}
