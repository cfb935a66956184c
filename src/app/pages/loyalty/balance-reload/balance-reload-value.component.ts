/*
 * Lets the member set the amount to reload, shows it as the total and reports a chosen amount to
 * the wizard through sendItemTotal.
 */
import { CurrencyPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { AppStore } from '@app/actions/app-store';
import { AmountFieldsComponent } from '@app/pages/purchase-wizard/fields/amount-fields.component';
import { createAmountForm, toAmount } from '@app/pages/purchase-wizard/fields/amount-form';
import { WizardFormStep } from '@app/pages/purchase-wizard/wizard-form-step';

@Component({
  selector: 'app-balance-reload-value',
  imports: [AmountFieldsComponent, CurrencyPipe],
  template: `
    <app-amount-fields [form]="form" (chosen)="sendItemTotal.emit($event)" />
    <p>
      Total: <strong>{{ toAmount(form.controls.value.value) | currency }}</strong>
    </p>
  `,
  styles: `
    p {
      margin: var(--ov-space-2) 0 0;
    }
  `,
})
export class BalanceReloadValueComponent extends WizardFormStep {
  private readonly store = inject(AppStore);
  /**
   * Passing a function lets the form read the current sale config, which may still be missing. The
   * store field must stay above, as fields are set in order and the function may run at once.
   */
  readonly form = createAmountForm(() => this.store.snapshot.giftCardOrder?.saleConfig);

  protected readonly toAmount = toAmount;
}
