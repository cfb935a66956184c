/*
 * Shows the billing contact fields as a wizard step and fills them from the gift card order, so
 * details entered earlier reappear when the step is created again.
 */
import { Component, OnInit, inject } from '@angular/core';
import { AppStore } from '@app/actions/app-store';
import { ContactFieldsComponent } from '@app/pages/purchase-wizard/fields/contact-fields.component';
import { createBillingForm, fromContact } from '@app/pages/purchase-wizard/fields/contact-form';
import { WizardFormStep } from '@app/pages/purchase-wizard/wizard-form-step';

@Component({
  selector: 'app-gift-card-billing-info',
  imports: [ContactFieldsComponent],
  template: `<app-contact-fields [form]="form" [hasPhoneMask]="true" />`,
})
export class GiftCardBillingInfoComponent extends WizardFormStep implements OnInit {
  // The e-mail address is the last field, so it counts while the guest is typing.
  readonly form = createBillingForm('change');
  private readonly store = inject(AppStore);

  override ngOnInit(): void {
    super.ngOnInit();
    // A snapshot is read once, so later changes of the order don't overwrite what the guest is
    // typing. Without billing details the form keeps its initial values.
    const billing = this.store.snapshot.giftCardOrder?.order?.billingInfo;
    if (billing) this.form.patchValue(fromContact(billing));
  }
}
