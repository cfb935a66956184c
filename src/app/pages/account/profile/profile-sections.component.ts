import { Component, computed, inject } from '@angular/core';
import { ModeService } from '@app/core/mode/mode.service';
import { LoyaltyService } from '@app/core/providers/loyalty.service';
import { AppStore } from '@app/actions/app-store';
import { AppCommonService } from '@app/pages/account/past-orders/app-common.service';
import { OrdersSectionComponent } from '@app/pages/account/past-orders/orders-section.component';
import { ActivitySectionComponent } from '@app/pages/account/sections/activity-section.component';
import { BankedRewardsSectionComponent } from '@app/pages/account/sections/banked-rewards-section.component';
import { GiftBalanceTransferSectionComponent } from '@app/pages/account/sections/gift-balance-transfer-section.component';
import { LoadPointsSectionComponent } from '@app/pages/account/sections/load-points-section.component';
import { OffersSectionComponent } from '@app/pages/account/sections/offers-section.component';
import { RewardsSectionComponent } from '@app/pages/account/sections/rewards-section.component';
import { isFilled, sortSections } from '@app/pages/loyalty/dashboard-sections';
import { RewardActions } from '@app/pages/loyalty/reward-actions.service';

/** The member's dashboard: the sections that the brand has chosen, and what else it offers its members. */
@Component({
  selector: 'app-profile-sections',
  imports: [
    ActivitySectionComponent,
    BankedRewardsSectionComponent,
    GiftBalanceTransferSectionComponent,
    LoadPointsSectionComponent,
    OffersSectionComponent,
    OrdersSectionComponent,
    RewardsSectionComponent,
  ],
  template: `
    @for (section of sections(); track section) {
      @switch (section.section_type) {
        @case ('rewards') {
          <app-rewards-section
            [section]="section"
            [displayBalances]="member().rewardPoints"
            [stagedReward]="stagedReward()"
            (redeemReward)="rewards.redeemedReward($event)"
            (redeemInStoreReward)="rewards.redeemedInStoreReward($event)"
            (removeReward)="rewards.removedReward($event)"
            (openRewardsBalances)="rewards.openRewardsBalances()"
          />
        }
        @case ('orders') {
          <app-orders-section
            [section]="section"
            [isDashboard]="true"
            [maxOrders]="3"
            [orderLoading]="orders.orderLoading"
            (reorder)="orders.reorder($event)"
            (cancelOrder)="orders.cancelOrderClicked($event)"
            (editOrder)="orders.editOrderClicked($event)"
            (viewConfirmation)="orders.viewConfirmation($event)"
          />
        }
        @case ('activity') {
          <app-activity-section
            [section]="section"
            [isDashboard]="true"
            [activity]="member().activity?.slice(0, 4) ?? null"
          />
        }
      }
    }
    @if (member().allowsTransferToLoyalty) {
      <app-gift-balance-transfer-section />
    }
    @if (member().offers?.length) {
      <app-offers-section [offers]="member().offers" />
    }
    @if (app().mainSettings?.enable_qr_scanner) {
      <app-load-points-section />
    }
    @if (member().rewardPoints?.bankedRewards && loyaltyFacts().banksDollars) {
      <app-banked-rewards-section />
    }
  `,
})
export class ProfileSectionsComponent {
  private readonly store = inject(AppStore);
  private readonly mode = inject(ModeService);
  protected readonly orders = inject(AppCommonService);
  protected readonly rewards = inject(RewardActions);

  protected readonly app = this.store.selectSignal(({ app }) => app);
  protected readonly member = this.store.selectSignal(({ user }) => user);
  protected readonly loyaltyFacts = inject(LoyaltyService).facts;
  protected readonly stagedReward = this.store.selectSignal(({ order }) => order.stagedReward);

  protected readonly sections = computed(() => {
    const { mainSettings, vendorSetup } = this.app();
    return sortSections(mainSettings?.loyalty_sections).filter(
      (section) => section.show_section && vendorSetup && isFilled(section, vendorSetup, this.mode.mode),
    );
  });
}
