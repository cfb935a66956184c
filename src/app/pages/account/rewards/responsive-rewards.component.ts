/*
 * Composes the rewards page from a header, the member card, shortcuts, the member's rewards and
 * those for sale. The mode decides on the header and the card, while the shortcuts depend on
 * `isNarrow` from MobileService, so either can appear without the other. Redeeming and removing go
 * to RewardActions, and the staged reward is read from the order in the store that the base class
 * provides.
 */
import { Component, inject } from '@angular/core';
import { MobileService } from '@app/core/mode/mobile.service';
import { ModeService } from '@app/core/mode/mode.service';
import { SectionComponent } from '@app/core/ui/section.component';
import { RewardsSectionComponent } from '@app/pages/account/sections/rewards-section.component';
import { PurchaseableRewardsComponent } from '@app/pages/loyalty/purchase/purchaseable-rewards.component';
import { LoyaltyShortcutsComponent } from '@app/pages/loyalty/loyalty-shortcuts.component';
import { RewardActions } from '@app/pages/loyalty/reward-actions.service';
import { AccountPageComponent } from '../profile/account-page.component';
import { MemberCardComponent } from './member-card.component';
import { RewardsBaseComponent } from './rewards-base.component';
import { RewardsHeaderComponent } from './rewards-header.component';

@Component({
  selector: 'app-responsive-rewards',
  imports: [
    AccountPageComponent,
    LoyaltyShortcutsComponent,
    MemberCardComponent,
    PurchaseableRewardsComponent,
    RewardsHeaderComponent,
    RewardsSectionComponent,
    SectionComponent,
  ],
  template: `
    @let texts = app().textField;
    @if (mode.mode === 'mobile') {
      <app-rewards-header />
    }
    <app-account-page wayBack="none">
      @if (mode.mode === 'mobile') {
        <app-member-card />
      }
      @if (mobile.isNarrow()) {
        <app-loyalty-shortcuts />
      }
      <app-rewards-section
        [isDashboard]="true"
        [heading]="texts?.rewards_title_copy"
        [description]="texts?.rewards_description_copy"
        [showsCoupons]="true"
        [stagedReward]="stagedReward()"
        (redeemReward)="rewards.redeemedReward($event)"
        (removeReward)="rewards.removedReward($event)"
      />
      @if (hasRewardsForSale()) {
        <app-section [heading]="texts?.purchase_rewards_copy || 'Purchase Rewards'">
          <p class="ov-plain-text">{{ texts?.purchase_rewards_instructions_copy }}</p>
          <app-purchaseable-rewards />
        </app-section>
      }
    </app-account-page>
  `,
  styles: `
    app-loyalty-shortcuts {
      margin-bottom: var(--ov-space-3);
    }

    p {
      margin-bottom: var(--ov-space-2);
    }
  `,
})
export class ResponsiveRewardsComponent extends RewardsBaseComponent {
  protected readonly mode = inject(ModeService);
  protected readonly mobile = inject(MobileService);
  protected readonly rewards = inject(RewardActions);

  /**
   * Supplies the brand's texts, which may be missing. The heading of the sale then falls back to
   * "Purchase Rewards", and does so for an empty text too.
   */
  protected readonly app = this.store.selectSignal(({ app }) => app);
  /**
   * Tests whether the value is there, not its length. With null or undefined the whole sale
   * section is left out, so its component isn't even created.
   */
  protected readonly hasRewardsForSale = this.store.selectSignal(({ user }) => !!user.purchaseableRewards);
  protected readonly stagedReward = this.store.selectSignal(({ order }) => order.stagedReward);
}
