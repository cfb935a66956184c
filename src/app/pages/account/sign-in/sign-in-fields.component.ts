/*
 * Makes the two controls of a sign-in form and draws them. Whoever calls the factory owns the
 * controls and hands them in, so values and validity can be read there without asking the
 * component. Whether the password is readable is decided outside, too, and changes only the type
 * of its input.
 */
import { Component, input } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { AutofillDirective } from '@app/core/ui/autofill.directive';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';

/**
 * A function and not a constant, so that each call gives fresh controls and no two forms share
 * what was typed. A reset leads back to '' instead of null.
 */
export const signInControls = () => ({
  username: new FormControl('', { nonNullable: true, validators: [Validators.required, Validators.email] }),
  password: new FormControl('', { nonNullable: true, validators: Validators.required }),
});

/** What members sign in with. */
@Component({
  selector: 'app-sign-in-fields',
  imports: [AutofillDirective, FieldComponent, InputDirective, ReactiveFormsModule],
  template: `
    <app-field
      label="Email address*"
      [errors]="{ required: 'Email address required.', email: invalidEmail() }"
    >
      <input
        appInput
        appAutofill
        id="cy-sign-in-username"
        type="email"
        placeholder="Email Address"
        autocomplete="email"
        [formControl]="controls().username"
      />
    </app-field>
    <app-field label="Password*" [errors]="{ required: 'Password required.' }">
      <input
        appInput
        appAutofill
        id="cy-sign-in-password"
        [type]="isPasswordShown() ? 'text' : 'password'"
        placeholder="Password"
        autocomplete="current-password"
        [formControl]="controls().password"
      />
    </app-field>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--ov-space-2);
    }
  `,
})
export class SignInFieldsComponent {
  readonly controls = input.required<ReturnType<typeof signInControls>>();
  /**
   * Meant for a filled field: an empty one passes Validators.email and fails only
   * Validators.required.
   */
  readonly invalidEmail = input('Invalid email address.');
  readonly isPasswordShown = input(false);
}
