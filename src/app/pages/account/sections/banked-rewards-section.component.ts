import { Component, inject, signal } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { failureText } from '@app/core/messages/failure-text';
import { ToastService } from '@app/core/messages/toast.service';
import { LoyaltyService } from '@app/core/providers/loyalty.service';
import { AmountPipe } from '@app/core/ui/amount.pipe';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { SectionComponent } from '@app/core/ui/section.component';
import { AppStore } from '@app/actions/app-store';
import { RedeemRewardPoints, SetRewardsBalances } from '@app/actions/user.actions';

/** Turns reward dollars into a reward. */
@Component({
  selector: 'app-banked-rewards-section',
  imports: [
    AmountPipe,
    BusyButtonComponent,
    FieldComponent,
    InputDirective,
    ReactiveFormsModule,
    SectionComponent,
  ],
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
        <form (submit)="$event.preventDefault(); redeemClicked()">
          <app-field
            label="Enter Dollar Amount"
            [errors]="{ required: 'Amount Required', pattern: 'Please enter an amount such as 5.00' }"
          >
            <input
              appInput
              inputmode="decimal"
              autocomplete="off"
              placeholder="$0.00"
              [formControl]="dollarAmount"
            />
          </app-field>
          <button class="ov-primary-btn" [appBusy]="isConverting()">Convert</button>
        </form>
      </app-section>
    }
  `,
  styleUrl: './short-form.scss',
})
export class BankedRewardsSectionComponent {
  private readonly store = inject(AppStore);
  private readonly toast = inject(ToastService);
  protected readonly loyalty = inject(LoyaltyService).facts;

  protected readonly dollars = this.store.selectSignal(({ user }) => user.rewardPoints?.bankedRewards);
  protected readonly isConverting = signal(false);
  protected readonly dollarAmount = new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, Validators.pattern(/^\d+(\.\d{1,2})?$/)],
  });

  protected async redeemClicked(): Promise<void> {
    this.dollarAmount.markAsTouched();
    if (this.dollarAmount.invalid || this.isConverting()) return;
    this.isConverting.set(true);
    try {
      const { user } = await this.store.run(new RedeemRewardPoints(Number(this.dollarAmount.value)));
      this.dollarAmount.reset();
      await this.store.tryRun(new SetRewardsBalances(user.user!.userID));
    } catch (failure) {
      this.toast.danger(failureText(failure));
    }
    this.isConverting.set(false);
  }
}
