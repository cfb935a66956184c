/*
 * Shows the member's rewards as cards and passes clicks on to the parent, which does the redeeming
 * and removing. `MemberRewards` reads them and knows whether that is running or failed, while the
 * rewards themselves come from the store. `list` joins the two for the frame, `rewards` leaves out
 * coupons unless they are wanted, and `waiting` finds the card to mark as staged. Skeleton cards
 * fill the grid until there are entries.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { RouterLink } from '@angular/router';
import { ModeService } from '@app/core/mode/mode.service';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { withoutCoupons } from '@app/core/utility/rewards';
import { SkeletonCardComponent } from '@app/core/ui/skeleton-card.component';
import { LoyaltySection } from '@app/records/cms/main-settings';
import { Reward } from '@app/records/reward';
import { RewardsBalances } from '@app/records/rewards-balances';
import { AppStore } from '@app/actions/app-store';
import { hasPage } from '@app/pages/loyalty/dashboard-sections';
import { MemberRewards } from '@app/pages/loyalty/member-rewards.service';
import { RewardCardComponent } from '@app/pages/loyalty/reward-card/reward-card.component';
import { ListSectionComponent } from './list-section.component';
import { ShownList, shownList } from './shown-list';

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
      [heading]="heading() || section()?.section_title || 'Rewards'"
      [isPage]="isDashboard()"
      [list]="list"
    >
      @if (!isDashboard() && hasPage) {
        <a action class="ov-pill" [routerLink]="allRewards">View All Rewards</a>
      } @else if (isDashboard() && displayBalances()?.rewardAmounts?.length) {
        <button action type="button" class="ov-pill" (click)="openRewardsBalances.emit()">
          View Expirations
        </button>
      }
      @if (description()) {
        <p class="description ov-plain-text">{{ description() }}</p>
      }
      <div class="cards">
        @if (list.entries()) {
          <!-- Rewards that expire on different days share an id, and some vendors have none. -->
          @for (reward of rewards(); track $index) {
            <app-reward-card
              [reward]="reward"
              [isStaged]="reward === waiting()"
              [disabled]="!reward.redeemOnline && !reward.redeemInStore"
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

    .description {
      margin-bottom: var(--ov-space-2);
    }
  `,
})
export class RewardsSectionComponent {
  readonly section = input<LoyaltySection>();
  /** Stands in place of the section's title. */
  readonly heading = input<string | null>();
  readonly description = input<string | null>();
  readonly showsCoupons = input(false);
  /** The page of rewards sets it: a look at what expires stands in place of the way there. */
  readonly isDashboard = input(false);
  /**
   * Only decides whether the dashboard offers the button for expirations, which needs at least one
   * entry in `rewardAmounts`.
   */
  readonly displayBalances = input<RewardsBalances | null>(null);
  /** To be applied with the next order. */
  readonly stagedReward = input<Reward | null>(null);

  readonly redeemReward = output<Reward>();
  readonly removeReward = output<Reward>();
  readonly openRewardsBalances = output<void>();

  protected readonly allRewards = pageSlug('rewards');
  /**
   * Worked out once, from the mode at the time the component is created.
   */
  protected readonly hasPage = hasPage(inject(ModeService).mode, 'rewards');
  private readonly loader = inject(MemberRewards);
  /**
   * The store's own value, in which null still differs from an empty list. `settled` loses that
   * difference once its patience runs out.
   */
  private readonly held = inject(AppStore).selectSignal(({ user }) => user.rewards);
  /**
   * Made without a request, so it only watches the store: a filled list passes at once, a missing
   * or empty one becomes [] after 3000 ms. Its own `load` would do nothing, which is why `list`
   * takes the loader's.
   */
  private readonly settled = shownList(({ user }) => user.rewards);
  /**
   * A first read that takes five seconds would have `settled` report [] after three, and the
   * member would be told of no rewards. Undefined keeps the skeletons up until the loader is done.
   * A list already held stays visible while it is read again.
   */
  protected readonly list: ShownList<Reward> = {
    entries: computed(() => (this.loader.isLoading() && !this.held() ? undefined : this.settled.entries())),
    hasFailed: this.loader.hasFailed,
    isLoading: this.loader.isLoading,
    load: this.loader.loadWithPoints,
  };
  protected readonly rewards = computed(() => {
    const rewards = this.list.entries();
    return this.showsCoupons() ? rewards : withoutCoupons(rewards);
  });

  /** The staged one, though the list may have been read again. Others of its kind can expire on another day. */
  protected readonly waiting = computed(() => {
    const staged = this.stagedReward();
    // Some vendors have no reference for any of their rewards.
    if (!staged || staged.externalRef === null) return undefined;
    // Dates are compared by their time, since two Date objects of the same day are never
    // identical. Two missing dates are both undefined and so count as equal.
    const isEqual = ({ externalRef, expDate }: Reward) =>
      externalRef === staged.externalRef && expDate?.getTime() === staged.expDate?.getTime();
    const rewards = this.rewards();
    // Looks for the very object first, because several rewards may be equal in reference and date.
    // If the third of three alike is staged, it is found itself; a copy from an earlier read falls
    // back to the first that is equal.
    return rewards?.find((reward) => reward === staged) ?? rewards?.find(isEqual);
  });
}
