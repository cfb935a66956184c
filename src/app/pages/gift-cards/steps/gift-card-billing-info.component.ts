import { Component } from '@angular/core';
import { ContactFieldsComponent } from '@app/pages/purchase-wizard/fields/contact-fields.component';
import { createBillingForm } from '@app/pages/purchase-wizard/fields/contact-form';
import { WizardFormStep } from '@app/pages/purchase-wizard/wizard-form-step';

@Component({
  selector: 'app-gift-card-billing-info',
  imports: [ContactFieldsComponent],
  template: `<app-contact-fields [form]="form" [hasPhoneMask]="true" />`,
})
export class GiftCardBillingInfoComponent extends WizardFormStep {
  // The e-mail address is the last field, so it counts while the guest is typing.
  readonly form = createBillingForm('change');
}
