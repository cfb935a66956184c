/*
 * Draws the inputs of a contact form that its parent makes and owns. Each input finds its control
 * by name in the group, so the names in the template must match those of `contactControls()`:
 * Angular throws an error for a name that the group lacks. That is why the country stands behind a
 * check, and `contains` also says no to a disabled control. The projected content lies outside the
 * `formGroup` container and can't inject it, so inputs in there need a form binding of the
 * parent's own.
 */
import { Component, input } from '@angular/core';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';
import { MaskDirective } from '@app/core/forms/mask.directive';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { usStates } from '@app/core/utility/us-states';

/** Asks for a person's name, address, phone number and e-mail address. Further fields follow as content. */
@Component({
  selector: 'app-contact-fields',
  imports: [FieldComponent, InputDirective, MaskDirective, ReactiveFormsModule],
  template: `
    <ng-container [formGroup]="form()">
      <app-field label="First Name*">
        <input appInput formControlName="firstName" autocomplete="given-name" />
      </app-field>
      <app-field label="Last Name*">
        <input appInput formControlName="lastName" autocomplete="family-name" />
      </app-field>
      <app-field label="Street Address*">
        <input appInput formControlName="streetAddress" autocomplete="address-line1" />
      </app-field>
      <app-field label="Apartment, Suite, Etc. (Optional)">
        <input appInput formControlName="suiteNumber" autocomplete="address-line2" />
      </app-field>
      <app-field label="City*">
        <input appInput formControlName="city" autocomplete="address-level2" />
      </app-field>
      <app-field label="State/Province*">
        <select appInput formControlName="state" autocomplete="address-level1">
          @for (state of usStates; track state.code) {
            <option [value]="state.code">{{ state.name }}</option>
          }
        </select>
      </app-field>
      @if (form().contains('country')) {
        <app-field label="Country*">
          <select appInput formControlName="country" autocomplete="country">
            <option value="US">United States</option>
          </select>
        </app-field>
      }
      <app-field label="ZIP Code*">
        <input
          appInput
          appMask="00000"
          formControlName="zipCode"
          inputmode="numeric"
          autocomplete="postal-code"
        />
      </app-field>
      <app-field label="Phone Number*">
        @if (hasPhoneMask()) {
          <input
            appInput
            appMask="(N00)000-0000"
            type="tel"
            formControlName="phoneNumber"
            autocomplete="tel"
          />
        } @else {
          <input appInput type="tel" formControlName="phoneNumber" autocomplete="tel" />
        }
      </app-field>
      <app-field label="Email Address*">
        <input appInput type="email" formControlName="email" autocomplete="email" />
      </app-field>
    </ng-container>
    <ng-content />
  `,
  styleUrl: './fields.scss',
})
export class ContactFieldsComponent {
  /** Has the `contactControls()`. The country is asked for only if it has that, too. */
  readonly form = input.required<FormGroup>();
  /**
   * Chooses between two inputs for the same `phoneNumber` control, one with the mask and one for
   * free typing. The value lives in the control, so it isn't lost if the input changes. The
   * control's validators apply either way.
   */
  readonly hasPhoneMask = input(false);

  /**
   * Templates see only members of the class, not the imports of its module.
   */
  protected readonly usStates = usStates;
}
