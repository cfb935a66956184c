/*
 * Asks for a dollar amount and emits it as plain text when the form is submitted. It converts
 * nothing itself: the parent handles the amount, sets `isLoading` meanwhile, and calls `reset`
 * when the field should be emptied.
 */
import { Component, input, output } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { AmountDirective } from '@app/core/forms/amount.directive';
import { plainAmount, tidyAmount } from '@app/core/forms/typed-amount';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';

/** Asks how many banked dollars the member wants to turn into a reward. */
@Component({
  selector: 'app-dollar-amount-form',
  imports: [AmountDirective, BusyButtonComponent, FieldComponent, InputDirective, ReactiveFormsModule],
  template: `
    <form (submit)="$event.preventDefault(); redeemClicked()">
      <app-field
        label="Enter Dollar Amount"
        [errors]="{ required: 'Amount Required', pattern: 'Please enter more than $0' }"
      >
        <input
          appInput
          appAmount
          inputmode="decimal"
          autocomplete="off"
          placeholder="$0.00"
          [formControl]="dollarAmount"
        />
      </app-field>
      <button class="ov-primary-btn" [appBusy]="isLoading()">{{ button() }}</button>
    </form>
  `,
  styles: `
    :host {
      display: block;
      max-width: 440px;
    }

    form {
      display: grid;
      gap: var(--ov-space-2);
    }
  `,
})
export class DollarAmountFormComponent {
  readonly button = input('Convert to Reward');
  readonly isLoading = input(false);
  /** The typed amount, such as "12.50". It can be empty. */
  readonly clickedRedeem = output<string>();

  /**
   * The pattern isn't anchored, so one digit from 1 to 9 anywhere is enough: "0.50" passes and
   * "0.00" doesn't. An empty field fails only `required`, since the pattern validator skips empty
   * values.
   */
  protected readonly dollarAmount = new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, Validators.pattern(/[1-9]/)],
  });

  /**
   * Goes back to an empty string, not null, because the control is `nonNullable`. It is untouched
   * again too, so no "Amount Required" appears after a conversion.
   */
  reset(): void {
    this.dollarAmount.reset();
  }

  /**
   * Touching the field brings out its errors, but the amount is emitted even if it is invalid. A
   * receiver has to cope with that, as `BankedDollars.convert` does: it reads "" as 0 and answers
   * false.
   */
  protected redeemClicked(): void {
    this.dollarAmount.markAsTouched();
    // Enter can come while the keyboard is still composing.
    this.clickedRedeem.emit(plainAmount(tidyAmount(this.dollarAmount.value)));
  }
}
