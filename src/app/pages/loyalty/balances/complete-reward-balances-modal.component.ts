/*
 * Lists the member's point balances from the store in a sheet, one card for each. The footer
 * closes the sheet or leads on to the rewards page, if the current mode has one.
 */
import { Component, inject } from '@angular/core';
import { ModeService } from '@app/core/mode/mode.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { SheetPageComponent } from '@app/core/ui/sheet-page.component';
import { SheetService } from '@app/core/ui/sheet.service';
import { AppStore } from '@app/actions/app-store';
import { hasPage } from '../dashboard-sections';
import { CompleteRewardBalancesCardComponent } from './complete-reward-balances-card.component';

/** All of the member's balances in the loyalty program. */
@Component({
  selector: 'app-complete-reward-balances-modal',
  imports: [CompleteRewardBalancesCardComponent, SheetPageComponent],
  template: `
    <app-sheet-page heading="Reward Balances">
      @for (balance of balances()?.pointBalances; track $index) {
        <app-complete-reward-balances-card [balance]="balance" />
      }
      <footer>
        @if (balances()) {
          <button type="button" class="ov-primary-btn-outline" (click)="close()">Back</button>
          @if (hasPage) {
            <button type="button" class="ov-primary-btn" (click)="rewardsRoute()">Rewards</button>
          }
        }
      </footer>
    </app-sheet-page>
  `,
  styles: `
    app-complete-reward-balances-card:first-child {
      padding-top: 0;
    }

    button {
      flex: 1;
    }
  `,
})
export class CompleteRewardBalancesModalComponent {
  private readonly sheets = inject(SheetService);
  private readonly navigation = inject(NavigationService);

  /**
   * Inside the initializer `hasPage` is the imported function, not this field. The mode is read
   * once, when the sheet is created.
   */
  protected readonly hasPage = hasPage(inject(ModeService).mode, 'rewards');
  /**
   * While this is empty the list has no cards and the footer no buttons. Both appear as soon as
   * the store has the balances.
   */
  protected readonly balances = inject(AppStore).selectSignal(({ user }) => user.rewardPoints);

  protected close(): void {
    this.sheets.close();
  }

  /**
   * Closes the sheet before navigating, so that it isn't left over the rewards page.
   */
  protected rewardsRoute(): void {
    this.close();
    this.navigation.navigateToRewardsPage();
  }
}
