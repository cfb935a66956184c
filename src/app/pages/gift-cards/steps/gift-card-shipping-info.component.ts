/*
 * Collects the shipping contact, a repeated email address and the shipping method of a gift card
 * order. The methods on offer come from the sale configuration in the store. If the order there
 * has shipping info already, initialization writes it back into the form.
 */
import { CurrencyPipe } from '@angular/common';
import { Component, OnInit, computed, inject } from '@angular/core';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';
import { AppStore } from '@app/actions/app-store';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { ContactFieldsComponent } from '@app/pages/purchase-wizard/fields/contact-fields.component';
import {
  choice,
  contactControls,
  fromContact,
  repetitionOf,
} from '@app/pages/purchase-wizard/fields/contact-form';
import { WizardFormStep } from '@app/pages/purchase-wizard/wizard-form-step';

@Component({
  selector: 'app-gift-card-shipping-info',
  imports: [ContactFieldsComponent, CurrencyPipe, FieldComponent, InputDirective, ReactiveFormsModule],
  template: `
    <app-contact-fields [form]="form">
      <app-field label="Confirm Email*" [errors]="{ mismatch: 'Emails must match.' }">
        <input appInput type="email" autocomplete="email" [formControl]="form.controls.confirm" />
      </app-field>
      <app-field label="Shipping Method*">
        <select appInput [formControl]="form.controls.shipping">
          @for (method of saleConfig()?.shippingMethods; track method.code) {
            <option [value]="toOption(method.code, method.price)">
              {{ method.price | currency }} - {{ method.label }}
            </option>
          }
        </select>
      </app-field>
    </app-contact-fields>
  `,
})
export class GiftCardShippingInfoComponent extends WizardFormStep implements OnInit {
  private readonly contact = contactControls();
  /**
   * Controls inherit updateOn, so values and validity change when a field is left, not at each
   * key. A half-typed repetition is therefore not compared yet.
   */
  readonly form = new FormGroup(
    { ...this.contact, confirm: repetitionOf(this.contact.email), shipping: choice() },
    { updateOn: 'blur' },
  );

  private readonly slice = inject(AppStore).selectSignal(({ giftCardOrder }) => giftCardOrder);
  protected readonly saleConfig = computed(() => this.slice()?.saleConfig);

  override ngOnInit(): void {
    super.ngOnInit();
    const shipping = this.slice()?.order?.shippingInfo;
    if (!shipping) return;
    // Method and price are split off because a single control holds both; the rest is the contact,
    // which fromContact turns into form values.
    const { shippingMethod, shippingPrice, ...contact } = shipping;
    // The stored address fills the repetition too, or the guest would have to confirm it again.
    this.form.patchValue({
      ...fromContact(contact),
      confirm: contact.emailAddress,
      shipping: this.toOption(shippingMethod, shippingPrice),
    });
  }

  /** Method and price in one value. */
  protected toOption(method: string, price: number): string {
    // Method "std" at 5.5 gives "std--5.5". Options and restored value both have to be built here,
    // since the select shows an option only if its value equals the control's. A restored price
    // that differs from the present one therefore selects nothing.
    return `${method}--${price}`;
  }
}
