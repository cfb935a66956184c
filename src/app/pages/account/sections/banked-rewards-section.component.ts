/*
 * Lets the member turn banked dollars into a reward by entering an amount. The section appears
 * only if the provider banks dollars and the balance isn't zero or missing. The form emits the
 * amount, `BankedDollars` converts it, and the form is cleared afterwards if that worked.
 */
import { Component, inject, viewChild } from '@angular/core';
import { LoyaltyService } from '@app/core/providers/loyalty.service';
import { AmountPipe } from '@app/core/ui/amount.pipe';
import { SectionComponent } from '@app/core/ui/section.component';
import { AppStore } from '@app/actions/app-store';
import { BankedDollars } from '@app/pages/loyalty/banked-dollars/banked-dollars.service';
import { DollarAmountFormComponent } from '@app/pages/loyalty/banked-dollars/dollar-amount-form.component';

/** Turns reward dollars into a reward. */
@Component({
  selector: 'app-banked-rewards-section',
  imports: [AmountPipe, DollarAmountFormComponent, SectionComponent],
  template: `
    @if (loyalty().banksDollars && dollars(); as dollars) {
      <app-section heading="Convert Reward Dollars to a Reward">
        <p>
          Choose how many banked rewards dollars you would like to convert into a reward. When you create a
          reward, your selected amount of dollars will be deducted from your dollar count and turned into a
          redeemable reward.
        </p>
        <p>
          Current Dollars: <b>{{ dollars * 100 | amount }}</b>
        </p>
        <app-dollar-amount-form
          button="Convert"
          [isLoading]="banked.isConverting()"
          (clickedRedeem)="redeemClicked($event)"
        />
      </app-section>
    }
  `,
  styleUrl: './short-form.scss',
})
export class BankedRewardsSectionComponent {
  protected readonly banked = inject(BankedDollars);
  protected readonly loyalty = inject(LoyaltyService).facts;
  /**
   * Undefined while the section is hidden, for instance when a conversion has used up the dollars;
   * hence the `?.` at the reset.
   */
  private readonly form = viewChild(DollarAmountFormComponent);

  /**
   * Counted in dollars, while the amount pipe is given cents. The template therefore multiplies by
   * 100: 3 dollars are passed as 300.
   */
  protected readonly dollars = inject(AppStore).selectSignal(({ user }) => user.rewardPoints?.bankedRewards);

  /**
   * A falsy result from `convert` leaves the form alone, so the member's entry is still there for
   * another try.
   */
  protected async redeemClicked(amount: string): Promise<void> {
    if (await this.banked.convert(amount)) this.form()?.reset();
  }
}
