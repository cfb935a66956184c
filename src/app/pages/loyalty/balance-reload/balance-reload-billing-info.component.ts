/*
 * Asks for the billing contact as a step of the reload wizard and offers the cart button below it,
 * whose createCard event is passed on to the wizard.
 */
import { Component } from '@angular/core';
import { AddToCartComponent } from '@app/pages/purchase-wizard/add-to-cart.component';
import { ContactFieldsComponent } from '@app/pages/purchase-wizard/fields/contact-fields.component';
import { createBillingForm } from '@app/pages/purchase-wizard/fields/contact-form';
import { WizardFormStep } from '@app/pages/purchase-wizard/wizard-form-step';

@Component({
  selector: 'app-balance-reload-billing-info',
  imports: [AddToCartComponent, ContactFieldsComponent],
  template: `
    <app-contact-fields [form]="form" />
    <app-add-to-cart
      [hideCartFunctionality]="hideCartFunctionality()"
      [itemConfigured]="sectionComplete()"
      [itemTotal]="itemTotal()"
      (createCard)="createCard.emit($event)"
    />
  `,
})
export class BalanceReloadBillingInfoComponent extends WizardFormStep {
  /**
   * BalanceReloadMappingService reads the billing contact from the third group, so this step's
   * place matters.
   */
  readonly form = createBillingForm();
}
