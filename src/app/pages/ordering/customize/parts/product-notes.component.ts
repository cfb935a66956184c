/*
 * Draws up to two text fields for a form that the parent owns. The inputs write straight into the
 * controls of that form, so there is no output. The settings of the restaurant and the kind of
 * order decide which fields appear.
 */
import { Component, inject, input } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { Location } from '@app/records/location';
import { OrderPlaceService } from '@app/pages/ordering/order-place.service';

/** The guest's notes for a product: the name of the person who gets it, and special instructions. */
export type ProductNotes = FormGroup<{ recipient: FormControl<string>; specInstr: FormControl<string> }>;

/** Shows only the fields that the restaurant supports. In a group order, each product is for whoever adds it. */
@Component({
  selector: 'app-product-notes',
  imports: [FieldComponent, InputDirective, ReactiveFormsModule],
  template: `
    <form [formGroup]="notes()">
      @if (location().supportsRecipientName && !isGroupOrder()) {
        <app-field label="Who is this for?">
          <input
            appInput
            formControlName="recipient"
            maxlength="32"
            autocomplete="off"
            [placeholder]="recipientPlaceholder()"
          />
        </app-field>
      }
      @if (location().supportsSpecialInstructions) {
        <app-field label="Special Instructions">
          <input
            appInput
            formControlName="specInstr"
            autocomplete="off"
            [attr.maxlength]="location().specialInstructionsMaxLength || null"
            [placeholder]="instructionsPlaceholder()"
          />
        </app-field>
      }
    </form>
  `,
  styles: `
    :host {
      display: block;
    }

    form {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(320px, 100%), 1fr));
      gap: var(--ov-space-2);
    }
  `,
})
export class ProductNotesComponent {
  /**
   * Must have both controls, even if a field isn't shown. Hiding a field removes just the input,
   * and its control keeps its value.
   */
  readonly notes = input.required<ProductNotes>();
  /**
   * A `specialInstructionsMaxLength` of 0 or none removes the `maxlength` attribute, so the
   * instructions have no limit in the browser. The name has a fixed one of 32 characters.
   */
  readonly location = input.required<Location>();
  readonly recipientPlaceholder = input('First name, last initial');
  readonly instructionsPlaceholder = input('Special Instructions');
  /**
   * A signal, so the name field comes and goes if the order becomes a group order or stops being
   * one while the form is open.
   */
  protected readonly isGroupOrder = inject(OrderPlaceService).isGroupOrder;
}
