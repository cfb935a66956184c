/*
 * Puts the loyalty sections on one page and lets store signals decide which of them appear.
 * Nothing is rendered until `vendorSetup` is there; after that each block has its own condition,
 * here or inside the child component. Events from the rewards section go straight to
 * `RewardActions`, and the cards made of dollars go through `BankedDollars`. The point balances
 * start as null and skip missing values, so once balances have arrived, the last ones stay on
 * screen even if the store loses them.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { LoyaltyService } from '@app/core/providers/loyalty.service';
import { SectionComponent } from '@app/core/ui/section.component';
import { AppStore } from '@app/actions/app-store';
import { BankedRewardsSectionComponent } from '@app/pages/account/sections/banked-rewards-section.component';
import { GiftBalanceTransferSectionComponent } from '@app/pages/account/sections/gift-balance-transfer-section.component';
import { LoadPointsSectionComponent } from '@app/pages/account/sections/load-points-section.component';
import { OffersSectionComponent } from '@app/pages/account/sections/offers-section.component';
import { RewardsSectionComponent } from '@app/pages/account/sections/rewards-section.component';
import { BankedDollars } from '@app/pages/loyalty/banked-dollars/banked-dollars.service';
import { PurchaseableRewardsComponent } from '@app/pages/loyalty/purchase/purchaseable-rewards.component';
import { RewardActions } from '@app/pages/loyalty/reward-actions.service';
import { RewardCardComponent } from '@app/pages/loyalty/reward-card/reward-card.component';
import { distinctUntilChanged, filter } from 'rxjs';

/** Everything that the member has in the loyalty program, and the ways to spend it. */
@Component({
  selector: 'app-rewards-sections',
  imports: [
    BankedRewardsSectionComponent,
    GiftBalanceTransferSectionComponent,
    LoadPointsSectionComponent,
    OffersSectionComponent,
    PurchaseableRewardsComponent,
    RewardCardComponent,
    RewardsSectionComponent,
    SectionComponent,
  ],
  template: `
    @if (vendorSetup(); as setup) {
      @if (setup.loyalty_provider !== 'none') {
        <app-rewards-section
          [isDashboard]="true"
          [displayBalances]="displayBalances()"
          [stagedReward]="stagedReward()"
          (redeemReward)="rewards.redeemedReward($event)"
          (removeReward)="rewards.removedReward($event)"
          (openRewardsBalances)="rewards.openRewardsBalances()"
        />
      }
      @if (loyalty().banksDollars && banked.rewards().length) {
        <app-section heading="Rewards Dollars">
          @for (reward of banked.rewards(); track $index) {
            <app-reward-card
              [reward]="reward"
              [loadingReward]="banked.returning()"
              (clickedRedeem)="banked.show(reward)"
            />
          }
        </app-section>
      }
      @if (member().purchaseableRewards) {
        <app-section heading="Redeem Rewards">
          <i icon class="bi bi-wallet2" aria-hidden="true"></i>
          @if (displayBalances(); as balances) {
            <span action>
              You have <b>{{ balances.points ?? 0 }}</b> {{ balances.pointsUnit || 'points' }}
            </span>
          }
          <app-purchaseable-rewards layout="strip" />
        </app-section>
      }
      @if (member().offers?.length) {
        <app-offers-section [offers]="member().offers" />
      }
      <app-gift-balance-transfer-section />
      <app-load-points-section />
      <app-banked-rewards-section />
    }
  `,
  styles: `
    app-reward-card {
      max-width: 440px;
      margin-top: var(--ov-space-2);
    }

    .bi {
      color: var(--ov-accent-text);
    }
  `,
})
export class RewardsSectionsComponent {
  private readonly store = inject(AppStore);
  /**
   * The template binds the outputs of the rewards section directly to this service, so this class
   * has no handlers of its own.
   */
  protected readonly rewards = inject(RewardActions);
  /**
   * Its `rewards()` list fills the Rewards Dollars section, which needs at least one entry and a
   * provider that banks dollars. `returning()` is a single value handed to each card, so the cards
   * show their loading state together.
   */
  protected readonly banked = inject(BankedDollars);
  /**
   * This is a signal and not a plain object: the template calls `loyalty()` and so follows later
   * changes to the facts.
   */
  protected readonly loyalty = inject(LoyaltyService).facts;

  /**
   * Guards the whole template. The first section also needs a `loyalty_provider` other than
   * `none`, but the sections after it don't test that.
   */
  protected readonly vendorSetup = this.store.selectSignal(({ app }) => app.vendorSetup);
  /**
   * Selects the whole user state, so this signal changes with any new user object. The balances
   * have a narrower stream of their own below, which lets a new value through only when `points`
   * differs: going from 50 points and 3 dollars to 50 points and 2 dollars keeps the earlier
   * object.
   */
  protected readonly member = this.store.selectSignal(({ user }) => user);
  /**
   * The staged reward belongs to the order, not to the user, so it is read from another part of
   * the store than its neighbours.
   */
  protected readonly stagedReward = this.store.selectSignal(({ order }) => order.stagedReward);
  /** Stays as it was while only the dollars change. */
  protected readonly displayBalances = toSignal(
    this.store
      .select(({ user }) => user.rewardPoints)
      .pipe(
        filter((balances) => !!balances),
        distinctUntilChanged((last, next) => last.points === next.points),
      ),
    { initialValue: null },
  );
}
