/*
 * Makes the controls for a person's name, e-mail address and phone number, and draws a labelled
 * field for each. A page calls `contactControls` for its own form and hands the result to the
 * component, whose template binds every control to its input, so values and errors live in the
 * page's form. The host has `display: contents`, which makes the fields items of the grid around
 * it.
 */
import { Component, input } from '@angular/core';
import { ReactiveFormsModule, Validators } from '@angular/forms';
import { MaskDirective } from '@app/core/forms/mask.directive';
import { nameValidator, phoneValidator, requiredText } from '@app/core/forms/validators';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';

/** For the form of whoever tells name, e-mail address and phone number. */
export const contactControls = () => ({
  firstName: requiredText(nameValidator),
  lastName: requiredText(nameValidator),
  emailAddress: requiredText(Validators.email),
  phoneNumber: requiredText(phoneValidator),
});

/** Places them in the grid of its page. What it holds stands between the names and the addresses. */
@Component({
  selector: 'app-contact-fields',
  imports: [FieldComponent, InputDirective, MaskDirective, ReactiveFormsModule],
  template: `
    @let form = controls();
    <app-field
      label="First Name*"
      [errors]="{ required: 'First name required.', pattern: invalid().firstName }"
    >
      <input
        appInput
        autocomplete="given-name"
        [placeholder]="placeholders().firstName"
        [formControl]="form.firstName"
      />
    </app-field>
    <app-field label="Last Name*" [errors]="{ required: 'Last name required.', pattern: invalid().lastName }">
      <input
        appInput
        autocomplete="family-name"
        [placeholder]="placeholders().lastName"
        [formControl]="form.lastName"
      />
    </app-field>
    <ng-content />
    <app-field
      [label]="emailLabel()"
      [hint]="emailHint()"
      [errors]="{ required: 'Email address required.', email: 'Invalid email address.' }"
    >
      <input
        appInput
        type="email"
        autocomplete="email"
        [placeholder]="placeholders().emailAddress"
        [formControl]="form.emailAddress"
      />
    </app-field>
    <app-field
      label="Phone Number*"
      [hint]="phoneHint()"
      [errors]="{ required: 'Phone number required.', pattern: invalid().phoneNumber }"
    >
      <input
        appInput
        type="tel"
        [appMask]="phoneMask()"
        autocomplete="tel-national"
        [placeholder]="placeholders().phoneNumber"
        [formControl]="form.phoneNumber"
      />
    </app-field>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class ContactFieldsComponent {
  /**
   * The type follows from `contactControls`, so a control added there is asked of every page that
   * passes its own set. The component creates none itself and keeps no copy: what the guest types
   * lands straight in the caller's controls.
   */
  readonly controls = input.required<ReturnType<typeof contactControls>>();
  /**
   * The asterisk is part of the text, so a page that gives another label has to bring its own.
   */
  readonly emailLabel = input('Email address*');
  readonly emailHint = input('');
  readonly phoneHint = input('');
  /**
   * Shapes what is typed, while `phoneValidator` in `contactControls` decides what is valid. A
   * page that sets another mask doesn't change that validator, so the two have to agree.
   */
  readonly phoneMask = input('(N00)000-0000');
  /**
   * An object given here replaces the default as a whole, without merging: a page that wants one
   * placeholder still has to name all four.
   */
  readonly placeholders = input({ firstName: '', lastName: '', emailAddress: '', phoneNumber: '' });
  /** What to say of an answer that can't be right. */
  readonly invalid = input({
    firstName: 'Invalid first name.',
    lastName: 'Invalid last name.',
    phoneNumber: 'Invalid phone number.',
  });
}
