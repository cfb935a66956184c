/*
 * Renders the address, second line and instructions of a form group that the parent owns, so what
 * is typed lands in that group directly and not through outputs. Typing in the address field and
 * picking a suggestion are reported as separate events. The parent answers through inputs, and
 * whether an address counts as chosen decides the hint below the field.
 */
import { Component, inject, input, output } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { drawWithLatest } from '@app/core/forms/draw-with';
import { PlaceSuggestionsDirective } from '@app/core/geo/place-suggestions.directive';
import { PickedPlace } from '@app/core/platform/maps.service';
import { OrderService } from '@app/core/providers/order.service';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { AppStore } from '@app/actions/app-store';
import { DeliveryFormBaseComponent } from './delivery-form-base.component';

/** The fields and messages that all forms for a delivery share. */
@Component({
  selector: 'app-delivery-fields',
  imports: [FieldComponent, InputDirective, PlaceSuggestionsDirective, ReactiveFormsModule],
  template: `
    <ng-container [formGroup]="form()">
      <app-field label="Delivery Address*" [hint]="addressHint">
        <input
          appInput
          id="delivery-address"
          placeholder="Delivery Address"
          formControlName="deliveryAddress"
          [appPlaceSuggestions]="hasSuggestions() ? autocompleteOptions : null"
          (placeChanged)="placeChanged.emit($event)"
          (input)="addressTyped.emit()"
        />
      </app-field>
      <app-field label="Delivery Address Line 2">
        <input
          appInput
          id="second-delivery-address"
          placeholder="Suite, apartment, building, floor, etc."
          formControlName="secondDeliveryAddress"
        />
      </app-field>
      @if (!vendor().lacksDeliveryInstructions) {
        <app-field label="Delivery Instructions">
          <textarea
            appInput
            id="delivery-instructions"
            rows="2"
            formControlName="deliveryInstructions"
            [maxlength]="instructionsLength()"
            [placeholder]="instructionsHint()"
          ></textarea>
        </app-field>
      }
    </ng-container>
    @if (isDelivered()) {
      <p class="notice">
        Changing your delivery address may cause your order to be delivered from a different store. We cannot
        guarantee that all items can be transferred to your new location.
      </p>
    }
    @if (error()) {
      <p role="alert">{{ error() }}</p>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--ov-space-2);
    }

    .notice {
      color: var(--ov-text-soft);
      font-size: 0.875rem;
    }

    p {
      margin: 0;
      text-align: center;
    }
  `,
})
export class DeliveryFieldsComponent {
  /**
   * The template looks its controls up by name at run time, so the formControlName texts must
   * match the keys of the group in the base class.
   */
  readonly form = input.required<DeliveryFormBaseComponent['deliveryForm']>();
  /** The address field suggests places. */
  readonly hasSuggestions = input(true);
  /** The guest has chosen one of the suggested addresses. */
  readonly isAddressChosen = input(false);
  /** The current order is already a delivery. */
  readonly isDelivered = input(false);
  /**
   * With the reactive forms module the bound maxlength also validates the control. A text filled
   * in from code that is over the limit therefore makes the whole group invalid.
   */
  readonly instructionsLength = input.required<number>();
  readonly instructionsHint = input('');
  readonly error = input<string | null>(null);

  readonly placeChanged = output<PickedPlace>();
  readonly addressTyped = output<void>();

  protected readonly vendor = inject(OrderService).facts;
  /**
   * One constant object, so the binding keeps its identity between checks. The base form ignores a
   * place without address_components, so that field has to stay in the list.
   */
  protected readonly autocompleteOptions = {
    fields: ['address_components', 'formatted_address', 'geometry'],
    types: ['address'],
  };

  private readonly areMapsLoaded = inject(AppStore).selectSignal(({ app }) => app.googleMapsLoaded);

  constructor() {
    // The signal itself is passed on, not its value, since a required input can't be read yet
    // while the constructor runs.
    drawWithLatest(this.form);
  }

  /** Shown if there is an address that isn't one of the suggestions. */
  protected get addressHint(): string {
    const { dirty, touched, value } = this.form().controls.deliveryAddress;
    if (!value || this.isAddressChosen()) return '';
    // Checked before the dropdown hint, because nobody can select from a dropdown that can't open
    // before the maps have loaded.
    if ((dirty || touched) && this.hasSuggestions() && !this.areMapsLoaded()) {
      return "We can't suggest addresses yet. Please wait a moment.";
    }
    // While the guest is still typing for the first time the field isn't touched, so the hint
    // waits until the focus leaves it.
    return touched ? 'Please select an address from the dropdown.' : '';
  }
}
