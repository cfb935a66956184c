/*
 * Lets the guest send a gift card now or on a later day, and offers the button that adds it to the
 * cart. The radio buttons go through setType, which sets both controls of the form together; the
 * date field then writes straight into the date control. "Now" is stored as the word "asap" in
 * place of a date.
 */
import { formatDate } from '@angular/common';
import { Component, signal } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { notBefore } from '@app/core/forms/validators';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { AddToCartComponent } from '@app/pages/purchase-wizard/add-to-cart.component';
import { WizardFormStep } from '@app/pages/purchase-wizard/wizard-form-step';

@Component({
  selector: 'app-gift-card-delivery-date',
  imports: [AddToCartComponent, FieldComponent, InputDirective, ReactiveFormsModule],
  template: `
    <fieldset [formGroup]="form">
      <legend>Set a Delivery Date</legend>
      @for (type of types; track type.value) {
        <label>
          <input
            type="radio"
            class="form-check-input"
            formControlName="type"
            [value]="type.value"
            (change)="setType(type.value)"
          />
          {{ type.name }}
        </label>
      }
      <div class="date" [class.open]="!isAsap()">
        <app-field label="MM/DD/YYYY" [error]="dateError">
          <input
            #date
            appInput
            type="date"
            aria-label="Delivery date"
            [min]="minDate"
            [value]="isAsap() ? '' : form.value.date"
            (input)="form.controls.date.setValue(date.value)"
            (blur)="form.controls.date.markAsTouched()"
          />
        </app-field>
      </div>
    </fieldset>
    <app-add-to-cart
      [hideCartFunctionality]="hideCartFunctionality()"
      [itemConfigured]="sectionComplete()"
      [itemTotal]="itemTotal()"
      (createCard)="createCard.emit($event)"
    />
  `,
  styles: `
    legend {
      font-size: 1rem;
      font-weight: 600;
    }

    label {
      display: inline-flex;
      gap: var(--ov-space-1);
      align-items: center;
      min-height: var(--ov-touch);
      margin-inline-end: var(--ov-space-3);
      cursor: pointer;
    }

    .date {
      display: grid;
      grid-template-rows: 0fr;
      visibility: hidden;
      opacity: 0;
      transition:
        grid-template-rows 300ms 100ms,
        visibility 0s 400ms,
        opacity 200ms;

      > app-field {
        max-width: 240px;
        min-height: 0;
        overflow: hidden;
      }
    }

    .open {
      grid-template-rows: 1fr;
      visibility: visible;
      opacity: 1;
      transition:
        grid-template-rows 300ms,
        opacity 100ms 200ms;
    }
  `,
})
export class GiftCardDeliveryDateComponent extends WizardFormStep {
  /**
   * Has to stand before the form, whose validator reads it while the fields are being initialized.
   * It is worked out once for each instance.
   */
  protected readonly minDate = tomorrow();
  /**
   * Both controls are required, so the step is invalid until a choice is made, and after "Choose
   * Date" until a date is given.
   */
  readonly form = new FormGroup({
    type: new FormControl('', { nonNullable: true, validators: Validators.required }),
    date: new FormControl('', {
      nonNullable: true,
      validators: [Validators.required, notBefore(this.minDate)],
    }),
  });

  protected readonly types = [
    { name: 'Now', value: 'asap' },
    { name: 'Choose Date', value: 'later' },
  ];
  /**
   * True from the start although no type is chosen yet, which keeps the date field closed until
   * "Choose Date" is pressed.
   */
  protected readonly isAsap = signal(true);

  protected get dateError(): string | null {
    const { date } = this.form.controls;
    // Waits until the guest has left the field, so a half-typed date draws no complaint. A date
    // that is merely missing gets no message either.
    if (!date.touched || !date.hasError('min')) return null;
    return `The earliest date is ${formatDate(this.minDate, 'MM/dd/yyyy', 'en-US')}.`;
  }

  protected setType(type: string): void {
    this.isAsap.set(type === 'asap');
    // "asap" fills the required date when there is none to pick. Switching to "later" empties it,
    // so the word can't remain as a date.
    this.form.setValue({ type, date: this.isAsap() ? 'asap' : '' });
  }
}

/** On the guest's calendar. */
function tomorrow(): string {
  const date = new Date();
  // A day past the end of the month rolls over: 31 January becomes day 32, which is 1 February.
  date.setDate(date.getDate() + 1);
  // Formatted in local time and in the form a date input expects for its minimum. Going through
  // UTC could give a different day in the evening or early morning.
  return formatDate(date, 'yyyy-MM-dd', 'en-US');
}
