/*
 * Turns the brand's extra account fields from the store into form controls, drawn inputs and
 * answers. The form's owner calls additionalControls once, passes the record to the component for
 * drawing, and joins the typed values to their definitions with answersOf. All three find a
 * control by providerFieldName alone, so two fields of the same name would share one control and
 * one answer.
 */
import { Component, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormRecord, ReactiveFormsModule, ValidatorFn, Validators } from '@angular/forms';
import { drawWithLatest } from '@app/core/forms/draw-with';
import { notBlank } from '@app/core/forms/validators';
import { DateFieldComponent } from '@app/core/ui/date-field.component';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { AdditionalUserField } from '@app/records/additional-user-field';
import { AppStore } from '@app/actions/app-store';
import { TickBoxComponent } from './tick-box.component';

/** The keys are the provider's names of the fields. */
export type AdditionalControls = FormRecord<FormControl<string>>;

const isBox = ({ inputType }: AdditionalUserField) => inputType.toLowerCase() === 'checkbox';

/**
 * The control holds text, so Validators.required would accept 'false' as an answer; only the exact
 * string 'true' counts as ticked.
 */
const ticked: ValidatorFn = ({ value }) => (value === 'true' ? null : { required: true });

/** Creates a control for each account field that the brand adds. */
export function additionalControls({ disabled = false } = {}): AdditionalControls {
  // Needs an injection context, such as a field initialiser or a constructor. The record may be
  // returned empty and is filled in place when the fields arrive, so callers keep the same
  // instance.
  const controls: AdditionalControls = new FormRecord({});
  inject(AppStore)
    .select(({ user }) => user.additionalUserFields)
    .pipe(takeUntilDestroyed())
    .subscribe((fields) => {
      // A later list adds only what is new: addControl leaves a control of the same name as it is,
      // so typed answers survive, and controls of dropped fields stay too.
      for (const field of fields) {
        // An optional field gets no validator, a required box has to be ticked, and other required
        // fields need text; Validators.required alone would accept a value of spaces.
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
  // The raw value includes disabled controls, which the plain value of a record leaves out. A
  // field named 'zip' whose control holds '10001' comes back as the same field with value '10001'.
  return fields.map((field) => ({ ...field, value: controls.getRawValue()[field.providerFieldName] }));
}

/** The account fields that the brand adds. They take their places in the grid of the form. */
@Component({
  selector: 'app-additional-fields',
  imports: [DateFieldComponent, FieldComponent, InputDirective, ReactiveFormsModule, TickBoxComponent],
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
        <app-tick-box
          [control]="control"
          [name]="field.providerFieldName"
          [label]="label"
          [required]="field.required"
          [error]="errors.required"
        />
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
  `,
})
export class AdditionalFieldsComponent {
  /**
   * The template reads the state of a control without checking that it exists, so the record needs
   * one for each field in the store.
   */
  readonly controls = input.required<AdditionalControls>();

  protected readonly fields = inject(AppStore).selectSignal(({ user }) => user.additionalUserFields);
  protected readonly isBox = isBox;

  constructor() {
    drawWithLatest(this.controls);
  }

  protected isPostalCode({ displayName }: AdditionalUserField): boolean {
    // Goes by the label that members see: 'Zip Code', 'zipcode' and 'Postal code' match, 'Zip' or
    // 'Postcode' alone don't.
    return /\b(zip|postal) ?code\b/i.test(displayName);
  }
}
