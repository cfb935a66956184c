import { Component, input, output } from '@angular/core';
import { SectionComponent } from '@app/core/ui/section.component';
import { LoyaltySection } from '@app/integrations/records/cms/main-settings';
import { Reward } from '@app/integrations/records/reward';
import { RewardsBalances } from '@app/integrations/records/rewards-balances';

/** The member's rewards. What is to be done with one is up to the page. */
@Component({
  selector: 'app-rewards-section',
  imports: [SectionComponent],
  template: `<app-section [heading]="section()?.section_title || 'Rewards'" />`,
})
export class RewardsSectionComponent {
  readonly section = input<LoyaltySection>();
  /** The page of rewards sets it: a look at what expires stands in place of the way there. */
  readonly isDashboard = input(false);
  readonly displayBalances = input<RewardsBalances | null>(null);
  readonly stagedReward = input<Reward | null>(null);

  readonly redeemReward = output<Reward>();
  readonly redeemInStoreReward = output<Reward>();
  readonly removeReward = output<Reward>();
  readonly openRewardsBalances = output<void>();
}
