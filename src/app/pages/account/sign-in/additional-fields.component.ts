import { Component, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormRecord, ReactiveFormsModule, ValidatorFn, Validators } from '@angular/forms';
import { notBlank } from '@app/core/forms/validators';
import { DateFieldComponent } from '@app/core/ui/date-field.component';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { AdditionalUserField } from '@app/records/additional-user-field';
import { AppStore } from '@app/actions/app-store';

/** The keys are the provider's names of the fields. */
export type AdditionalControls = FormRecord<FormControl<string>>;

const isBox = ({ inputType }: AdditionalUserField) => inputType.toLowerCase() === 'checkbox';

/** A box answers "true" or "false", like the vendors. */
const ticked: ValidatorFn = ({ value }) => (value === 'true' ? null : { required: true });

/** Creates a control for each account field that the brand adds. */
export function additionalControls({ disabled = false } = {}): AdditionalControls {
  const controls: AdditionalControls = new FormRecord({});
  inject(AppStore)
    .select(({ user }) => user.additionalUserFields)
    .pipe(takeUntilDestroyed())
    .subscribe((fields) => {
      for (const field of fields) {
        const validators = field.required ? (isBox(field) ? ticked : [Validators.required, notBlank]) : null;
        controls.addControl(
          field.providerFieldName,
          new FormControl({ value: '', disabled }, { nonNullable: true, validators }),
        );
      }
    });
  return controls;
}

export function answersOf(fields: AdditionalUserField[], controls: AdditionalControls) {
  return fields.map((field) => ({ ...field, value: controls.getRawValue()[field.providerFieldName] }));
}

/** The account fields that the brand adds. They take their places in the grid of the form. */
@Component({
  selector: 'app-additional-fields',
  imports: [DateFieldComponent, FieldComponent, InputDirective, ReactiveFormsModule],
  template: `
    @for (field of fields(); track field.providerFieldName) {
      @let control = controls().controls[field.providerFieldName];
      @let label = field.displayName + (field.required ? '*' : '');
      @let errors = { required: field.displayName + ' required.' };
      @if (control.disabled && !control.value) {
        <!-- There is nothing to read. -->
      } @else if (field.inputType.toLowerCase() === 'date') {
        <app-date-field [label]="label" [control]="control" [errors]="errors" />
      } @else if (isBox(field)) {
        @let isMissing = control.touched && control.invalid;
        <div class="box">
          <label>
            <input
              #box
              type="checkbox"
              class="form-check-input"
              [id]="field.providerFieldName"
              [checked]="control.value === 'true'"
              [disabled]="control.disabled"
              [attr.aria-required]="field.required || null"
              [attr.aria-invalid]="isMissing || null"
              [attr.aria-describedby]="isMissing ? field.providerFieldName + '-error' : null"
              (change)="answer(control, box.checked)"
              (blur)="control.markAsTouched()"
            />
            {{ label }}
          </label>
          @if (isMissing) {
            <small [id]="field.providerFieldName + '-error'">{{ errors.required }}</small>
          }
        </div>
      } @else {
        <app-field [label]="label" [errors]="errors">
          <input
            appInput
            [id]="field.providerFieldName"
            [type]="field.inputType"
            [attr.autocomplete]="isPostalCode(field) ? 'postal-code' : null"
            [attr.inputmode]="field.inputMode"
            [attr.maxlength]="field.maxLength"
            [attr.max]="field.maxLength"
            [attr.minlength]="field.minLength"
            [attr.min]="field.minLength"
            [formControl]="control"
          />
        </app-field>
      }
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    .box {
      align-self: center;
    }

    label {
      display: flex;
      gap: 8px;
    }

    input[type='checkbox'] {
      flex: none;
    }

    [aria-invalid] {
      border-color: var(--ov-danger-text);
    }

    small {
      color: var(--ov-danger-text);
      font-weight: 600;
    }
  `,
})
export class AdditionalFieldsComponent {
  readonly controls = input.required<AdditionalControls>();

  protected readonly fields = inject(AppStore).selectSignal(({ user }) => user.additionalUserFields);
  protected readonly isBox = isBox;

  protected isPostalCode({ displayName }: AdditionalUserField): boolean {
    return /\b(zip|postal) ?code\b/i.test(displayName);
  }

  protected answer(control: FormControl<string>, isTicked: boolean): void {
    control.markAsDirty();
    control.setValue(String(isTicked));
  }
}
