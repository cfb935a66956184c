/*
 * Shows the banked dollars, the form for converting them and the reward cards passed in. A typed
 * amount isn't converted here but emitted through `clickedRedeem`, while a press on a card goes
 * straight to `BankedDollars.show`. The same service supplies the busy states of the form and the
 * cards, and a change of the dollars in the store empties the form.
 */
import { Component, inject, input, output, viewChild } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { LoyaltyService } from '@app/core/providers/loyalty.service';
import { AmountPipe } from '@app/core/ui/amount.pipe';
import { SheetPageComponent } from '@app/core/ui/sheet-page.component';
import { Reward } from '@app/records/reward';
import { AppStore } from '@app/actions/app-store';
import { RewardCardComponent } from '../reward-card/reward-card.component';
import { BankedDollars } from './banked-dollars.service';
import { DollarAmountFormComponent } from './dollar-amount-form.component';
import { skip } from 'rxjs';

/** Turns banked dollars into rewards, and lists those that the member has made so far. */
@Component({
  selector: 'app-banked-dollars-modal',
  imports: [AmountPipe, DollarAmountFormComponent, RewardCardComponent, SheetPageComponent],
  template: `
    <app-sheet-page heading="Banked Rewards Dollars">
      <div class="intro">
        <i class="bi bi-cash-coin" aria-hidden="true"></i>
        <h1>Banked Rewards Dollars</h1>
        @if (loyalty().banksDollars && dollars(); as dollars) {
          <p>
            Balance: <b>{{ dollars * 100 | amount }}</b>
          </p>
        }
      </div>
      @if (dollars()) {
        <app-dollar-amount-form
          [isLoading]="banked.isConverting()"
          (clickedRedeem)="clickedRedeem.emit($event)"
        />
        <section>
          <h2>How to Create a Dollar Reward</h2>
          <p>Choose how many banked rewards dollars you would like to convert into a reward.</p>
          <p>
            When you create a reward, your selected amount of dollars will be deducted from your dollar count
            and turned into a redeemable reward.
          </p>
          <p>To redeem this new reward, please check the rewards section.</p>
        </section>
      }
      @if (loyalty().banksDollars) {
        @for (reward of displayRewardsDollars(); track $index) {
          <app-reward-card
            [reward]="reward"
            [loadingReward]="banked.returning()"
            (clickedRedeem)="banked.show(reward)"
          />
        }
      }
    </app-sheet-page>
  `,
  styleUrl: '../sheet-intro.scss',
})
export class BankedDollarsModalComponent {
  readonly displayRewardsDollars = input<Reward[]>([]);
  /** The amount as it was typed, which can be empty. */
  readonly clickedRedeem = output<string>();

  /**
   * Provided in root, so a conversion or return that is still running shows as busy here even if
   * the sheet was closed and opened again.
   */
  protected readonly banked = inject(BankedDollars);
  protected readonly loyalty = inject(LoyaltyService).facts;
  /**
   * Counted in dollars, hence the factor of 100 before the amount pipe. At 0 or undefined, the
   * balance, the form and its explanation are all hidden.
   */
  protected readonly dollars = inject(AppStore).selectSignal(({ user }) => user.rewardPoints?.bankedRewards);
  /**
   * Undefined while the form isn't rendered, for example after the last dollars have been
   * converted.
   */
  private readonly form = viewChild(DollarAmountFormComponent);

  /**
   * `toObservable` first gives the value that is there already, and `skip(1)` drops it. If the
   * dollars go from 20 to 12.5, the form is emptied once, at 12.5. A refused conversion that
   * leaves them at 20 keeps what was typed.
   */
  constructor() {
    // The typed amount has been converted, and another press must not convert it again.
    toObservable(this.dollars)
      .pipe(skip(1), takeUntilDestroyed())
      .subscribe(() => this.form()?.reset());
  }
}
