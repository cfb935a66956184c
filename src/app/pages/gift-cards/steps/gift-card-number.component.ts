/*
 * Asks for a card's number with a single required text field in a wizard step. The numeric input
 * mode only suggests a keyboard to the browser and checks nothing, so validation rests on the form
 * control alone.
 */
import { Component } from '@angular/core';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';
import { requiredText } from '@app/core/forms/validators';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { WizardFormStep } from '@app/pages/purchase-wizard/wizard-form-step';

@Component({
  selector: 'app-gift-card-number',
  imports: [FieldComponent, InputDirective, ReactiveFormsModule],
  template: `
    <app-field label="Number">
      <input appInput inputmode="numeric" autocomplete="off" [formControl]="form.controls.value" />
    </app-field>
  `,
})
export class GiftCardNumberComponent extends WizardFormStep {
  readonly form = new FormGroup({
    value: requiredText(),
  });
}
