import { Component, inject, input, output } from '@angular/core';
import { AmountPipe } from '@app/core/ui/amount.pipe';
import { DialogComponent } from '@app/core/ui/dialog.component';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { DollarAmountFormComponent } from './dollar-amount-form.component';

/** Asks how many banked dollars to turn into a reward. */
@Component({
  selector: 'app-point-redemption',
  imports: [AmountPipe, DialogComponent, DollarAmountFormComponent],
  template: `
    <app-dialog heading="Convert Rewards Dollars to a Reward">
      <p>
        Current Dollars: <b>{{ currentDollars() * 100 | amount: currencyCode() }}</b>
      </p>
      <p>
        Choose how many banked rewards dollars you would like to convert into a reward. When you create a
        reward, your selected amount of dollars will be deducted from your dollar count and turned into a
        redeemable reward.
      </p>
      <app-dollar-amount-form (clickedRedeem)="redeemClicked($event)" />
    </app-dialog>
  `,
})
export class PointRedemptionComponent {
  readonly currentDollars = input(0);
  readonly currencyCode = input('USD');
  /** The amount as it was typed, which can be empty. */
  readonly clickedRedeem = output<string>();

  private readonly modal = inject(NgbActiveModal);

  protected redeemClicked(amount: string): void {
    this.clickedRedeem.emit(amount);
    // Otherwise the form says what is wrong with the amount.
    if (Number(amount) > 0) this.modal.close();
  }
}
