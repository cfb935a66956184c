/*
 * Asks for the card as a step of the reload wizard and owns the form that the payment fields write
 * to.
 */
import { Component } from '@angular/core';
import { PaymentFieldsComponent } from '@app/pages/purchase-wizard/fields/payment-fields.component';
import { createPaymentForm } from '@app/pages/purchase-wizard/fields/payment-form';
import { WizardFormStep } from '@app/pages/purchase-wizard/wizard-form-step';

@Component({
  selector: 'app-balance-reload-payment-info',
  imports: [PaymentFieldsComponent],
  template: `<app-payment-fields [form]="form" />`,
})
export class BalanceReloadPaymentInfoComponent extends WizardFormStep {
  /**
   * Read as the second group by BalanceReloadMappingService.
   */
  readonly form = createPaymentForm();
}
