import { CurrencyPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';
import { AppStore } from '@app/actions/app-store';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { ContactFieldsComponent } from '@app/pages/purchase-wizard/fields/contact-fields.component';
import { choice, contactControls } from '@app/pages/purchase-wizard/fields/contact-form';
import { WizardFormStep } from '@app/pages/purchase-wizard/wizard-form-step';

@Component({
  selector: 'app-gift-card-shipping-info',
  imports: [ContactFieldsComponent, CurrencyPipe, FieldComponent, InputDirective, ReactiveFormsModule],
  template: `
    <app-contact-fields [form]="form">
      <app-field label="Confirm Email*">
        <input appInput type="email" autocomplete="email" [formControl]="form.controls.confirm" />
      </app-field>
      <app-field label="Shipping Method*">
        <select appInput [formControl]="form.controls.shipping">
          @for (method of saleConfig()?.shippingMethods; track method.code) {
            <option [value]="method.code + '--' + method.price">
              {{ method.price | currency }} - {{ method.label }}
            </option>
          }
        </select>
      </app-field>
    </app-contact-fields>
  `,
})
export class GiftCardShippingInfoComponent extends WizardFormStep {
  readonly form = new FormGroup(
    { ...contactControls(), confirm: contactControls().email, shipping: choice() },
    { updateOn: 'blur' },
  );

  protected readonly saleConfig = inject(AppStore).selectSignal(
    ({ giftCardOrder }) => giftCardOrder?.saleConfig,
  );
}
