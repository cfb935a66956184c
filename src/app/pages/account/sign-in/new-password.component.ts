/*
 * Draws two password inputs over controls that the caller owns, and marks beneath them which rules
 * hold. The verdicts come from the errors on the first control and from comparing both values in
 * the template. Nothing here stops a form with two different passwords from being sent; that takes
 * a validator on the caller's form. The ids of the two lists are fixed, so a page has room for one
 * such component.
 */
import { Component, input } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';

/**
 * `error` has to equal the key under which the control's validator reports the fault, capitals
 * included; a key that is never reported would show its rule as met for any password. With
 * 'Abcdefghij' just `specialChar` is reported, so the first two rules are met and the third is
 * broken.
 */
const rules = [
  { error: 'minLength', text: 'Minimum of 10 characters' },
  { error: 'uppercase', text: 'At least 1 uppercase letter' },
  { error: 'specialChar', text: 'At least 1 special character' },
];

/** What phones keep to when they suggest a password. Their usual hyphens are no special characters here. */
const suggestion = 'minlength: 10; required: lower; required: upper; required: digit; required: [!@#$%^&*?];';

/** A new password, typed twice, with its rules: each says whether it is met. */
@Component({
  selector: 'app-new-password',
  imports: [FieldComponent, InputDirective, ReactiveFormsModule],
  template: `
    @let isMismatch = password().value !== repetition().value;
    <div>
      <app-field
        [label]="labels()[0]"
        describedBy="password-rules"
        [isInvalid]="isMismatch || (password().touched && password().invalid)"
      >
        <input
          appInput
          name="password"
          [type]="isShown() ? 'text' : 'password'"
          autocomplete="new-password"
          [attr.passwordrules]="suggestion"
          [placeholder]="placeholders()[0]"
          [formControl]="password()"
        />
      </app-field>
      <ul id="password-rules">
        @for (rule of rules; track rule.error) {
          @let isBroken = password().hasError(rule.error) || (!password().value && password().touched);
          <li [class.met]="password().value && !isBroken" [class.broken]="isBroken">{{ rule.text }}</li>
        }
        @if (isMismatch) {
          <li class="broken">Passwords must match.</li>
        }
      </ul>
    </div>
    <div>
      <app-field
        [label]="labels()[1]"
        describedBy="password-match"
        [isInvalid]="isMismatch || (repetition().touched && repetition().invalid)"
      >
        <input
          appInput
          name="confirmPassword"
          [type]="isShown() ? 'text' : 'password'"
          autocomplete="new-password"
          [attr.passwordrules]="suggestion"
          [placeholder]="placeholders()[1]"
          [formControl]="repetition()"
        />
      </app-field>
      <ul id="password-match">
        <li [class.met]="password().value && !isMismatch" [class.broken]="isMismatch">
          Passwords must match.
        </li>
      </ul>
    </div>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(210px, 100%), 1fr));
      gap: var(--ov-space-2);
    }

    ul {
      margin: 8px 0 0;
      padding: 0;
      list-style: none;
      color: var(--ov-text-soft);
      font-size: 0.875rem;
    }

    li::before {
      content: '○ ' / '';
    }

    .met {
      color: var(--ov-success-text);

      &::before {
        content: '✓ ' / 'Met: ';
      }
    }

    .broken {
      color: var(--ov-danger-text);

      &::before {
        content: '✕ ' / 'Missing: ';
      }
    }
  `,
})
export class NewPasswordComponent {
  /**
   * Its rules stay neutral while it is empty and untouched. Once left empty, all of them count as
   * broken.
   */
  readonly password = input.required<FormControl<string>>();
  /**
   * Differing values mark both fields invalid at once, touched or not: while the first is typed
   * and this one is still empty, they already mismatch. Two empty values are equal, but the match
   * isn't marked as met until there is a password.
   */
  readonly repetition = input.required<FormControl<string>>();
  /** One for each, as the labels. */
  readonly placeholders = input.required<string[]>();
  /**
   * By position: the first is for the password, the second for its repetition. A page that changes
   * one has to pass both.
   */
  readonly labels = input(['Password*', 'Confirm Password*']);
  /**
   * Applies to both inputs together.
   */
  readonly isShown = input(false);

  /**
   * Templates reach members of their class but not constants of the module, hence this field and
   * the next.
   */
  protected readonly rules = rules;
  protected readonly suggestion = suggestion;
}
