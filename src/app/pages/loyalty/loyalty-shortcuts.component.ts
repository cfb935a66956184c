/*
 * Draws a row of pill buttons, each behind its own condition on the store, the program's facts or
 * the banked dollars. Nothing appears until both the texts and the main settings are in the store.
 * A click calls the matching opener of `LoyaltySheets`. The component keeps no state of its own,
 * so a change in those sources is enough to add or remove a button.
 */
import { Component, computed, inject } from '@angular/core';
import { LoyaltyService } from '@app/core/providers/loyalty.service';
import { CustomIconComponent } from '@app/core/ui/custom-icon.component';
import { AppStore } from '@app/actions/app-store';
import { BankedDollars } from './banked-dollars/banked-dollars.service';
import { LoyaltySheets } from './loyalty-sheets.service';

/** Small buttons for what the member's loyalty program offers besides rewards. */
@Component({
  selector: 'app-loyalty-shortcuts',
  imports: [CustomIconComponent],
  template: `
    @let texts = app().textField;
    @if (texts && app().mainSettings) {
      @if (app().mobileAppSettings?.loyalty_program_details) {
        <button type="button" class="ov-pill" (click)="sheets.openLoyaltyInfo()">Program Details</button>
      }
      @if ((balances()?.pointBalances?.length ?? 0) > 1) {
        <button type="button" class="ov-pill" (click)="sheets.openBalances()">Rewards Balances</button>
      }
      @if (member().offers?.length) {
        <button type="button" class="ov-pill" (click)="sheets.openOffers()">Offers</button>
      }
      @if (loyalty().banksDollars && (balances()?.bankedRewards || banked.rewards().length)) {
        <button type="button" class="ov-pill" (click)="sheets.openBankedDollars()">Banked Dollars</button>
      }
      @if (member().allowsTransferToLoyalty) {
        <button type="button" class="ov-pill" (click)="sheets.openTransferBalance()">Transfer Balance</button>
      }
      @if (member().purchaseableRewards?.length) {
        <button type="button" class="ov-pill" (click)="sheets.openPurchaseRewards()">
          <app-custom-icon
            customIconKey="purchase_rewards_navigation_icon"
            default="bi-wallet2"
            altText="Purchase Rewards"
            [size]="16"
          />
          {{ texts.purchase_rewards_copy || 'Purchase Rewards' }}
        </button>
      }
      @if (member().activity?.length) {
        <button type="button" class="ov-pill" (click)="sheets.openAccountActivity()">
          <app-custom-icon
            customIconKey="activity_navigation_icon"
            default="bi-activity"
            altText="Activity"
            [size]="16"
          />
          {{ texts.rewards_activity_title || 'Activity' }}
        </button>
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--ov-space-1);
    }

    button {
      min-height: var(--ov-touch);
      white-space: normal;
    }
  `,
})
export class LoyaltyShortcutsComponent {
  private readonly store = inject(AppStore);
  protected readonly sheets = inject(LoyaltySheets);
  /**
   * Kept uncalled, so that the template reads the current facts with `loyalty()`. It is detached
   * from its service here and therefore has to work without `this`, as a signal does.
   */
  protected readonly loyalty = inject(LoyaltyService).facts;
  /**
   * A second source for the Banked Dollars button: if the balances name no `bankedRewards` but
   * `rewards()` has two entries, the button still shows, provided that the program has
   * `banksDollars`.
   */
  protected readonly banked = inject(BankedDollars);

  protected readonly app = this.store.selectSignal(({ app }) => app);
  /**
   * Lists that are missing and lists that are empty count the same in the template: `?.length` is
   * falsy for both, and the button stays away.
   */
  protected readonly member = this.store.selectSignal(({ user }) => user);
  /**
   * Can be undefined, hence the `?.` in the template. A single entry in `pointBalances` gives no
   * Rewards Balances button, as 1 > 1 is false; two entries do.
   */
  protected readonly balances = computed(() => this.member().rewardPoints);
}
