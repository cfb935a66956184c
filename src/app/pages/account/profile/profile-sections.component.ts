/*
 * Lays out the dashboard from signals on the store. The brand's sections are sorted, filtered and
 * then matched by type in the template, which draws rewards, orders and activity; a section of
 * another type shows nothing even if it passes the filter. Reward events go to the injected
 * RewardActions, while the staged reward is read from the order in the store.
 */
import { Component, computed, inject } from '@angular/core';
import { ModeService } from '@app/core/mode/mode.service';
import { AppStore } from '@app/actions/app-store';
import { OrdersSectionComponent } from '@app/pages/account/past-orders/orders-section.component';
import { ActivitySectionComponent } from '@app/pages/account/sections/activity-section.component';
import { BankedRewardsSectionComponent } from '@app/pages/account/sections/banked-rewards-section.component';
import { GiftBalanceTransferSectionComponent } from '@app/pages/account/sections/gift-balance-transfer-section.component';
import { LoadPointsSectionComponent } from '@app/pages/account/sections/load-points-section.component';
import { OffersSectionComponent } from '@app/pages/account/sections/offers-section.component';
import { RewardsSectionComponent } from '@app/pages/account/sections/rewards-section.component';
import { isFilled, sortSections } from '@app/pages/loyalty/dashboard-sections';
import { LoyaltyShortcutsComponent } from '@app/pages/loyalty/loyalty-shortcuts.component';
import { RewardActions } from '@app/pages/loyalty/reward-actions.service';

/** The member's dashboard: first the sections that the brand has chosen, then those that every brand has. */
@Component({
  selector: 'app-profile-sections',
  imports: [
    ActivitySectionComponent,
    BankedRewardsSectionComponent,
    GiftBalanceTransferSectionComponent,
    LoadPointsSectionComponent,
    LoyaltyShortcutsComponent,
    OffersSectionComponent,
    OrdersSectionComponent,
    RewardsSectionComponent,
  ],
  template: `
    <app-loyalty-shortcuts />
    @for (section of sections(); track section) {
      @switch (section.section_type) {
        @case ('rewards') {
          <app-rewards-section
            [section]="section"
            [displayBalances]="member().rewardPoints"
            [stagedReward]="stagedReward()"
            (redeemReward)="rewards.redeemedReward($event)"
            (removeReward)="rewards.removedReward($event)"
            (openRewardsBalances)="rewards.openRewardsBalances()"
          />
        }
        @case ('orders') {
          <app-orders-section [section]="section" [isDashboard]="true" [maxOrders]="3" />
        }
        @case ('activity') {
          <app-activity-section
            [section]="section"
            [isDashboard]="true"
            [activity]="member().activity"
            [maxEvents]="4"
          />
        }
      }
    }
    <app-gift-balance-transfer-section />
    @if (member().offers?.length) {
      <app-offers-section [offers]="member().offers" />
    }
    <app-load-points-section />
    <app-banked-rewards-section />
  `,
})
export class ProfileSectionsComponent {
  private readonly store = inject(AppStore);
  private readonly mode = inject(ModeService);
  protected readonly rewards = inject(RewardActions);

  /**
   * Selected as a whole because `sections` needs both the settings and the vendor setup.
   */
  private readonly app = this.store.selectSignal(({ app }) => app);
  /**
   * The whole user slice, since the template takes points, activity and offers from it. Offers are
   * tested by length, so an empty list draws no section, just like a missing one.
   */
  protected readonly member = this.store.selectSignal(({ user }) => user);
  protected readonly stagedReward = this.store.selectSignal(({ order }) => order.stagedReward);

  /**
   * Until the vendor setup is there, no section of the brand passes, even with `show_section` set.
   * The order of the conditions also keeps `isFilled` from being called without a setup or for a
   * section that is switched off. The shortcuts above the loop and the sections below it don't
   * depend on this list.
   */
  protected readonly sections = computed(() => {
    const { mainSettings, vendorSetup } = this.app();
    return sortSections(mainSettings?.loyalty_sections).filter(
      (section) => section.show_section && vendorSetup && isFilled(section, vendorSetup, this.mode.mode),
    );
  });
}
