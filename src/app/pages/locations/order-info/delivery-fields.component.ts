/*
 * Renders the address, its second line and the instructions into a form group that the parent
 * owns, so typed values reach the parent through the shared controls and not through outputs. The
 * outputs only tell how the address came about: picked from the suggestions or typed by hand. The
 * parent has to pass its conclusion back in as isAddressChosen, because the hint below the address
 * depends on it.
 */
import { Component, input, output } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { PlaceSuggestionsDirective } from '@app/core/geo/place-suggestions.directive';
import { PickedPlace } from '@app/core/platform/maps.service';
import { DeliveryFormBaseComponent } from './delivery-form-base.component';

/** What every form for a delivery asks and says. */
@Component({
  selector: 'app-delivery-fields',
  imports: [PlaceSuggestionsDirective, ReactiveFormsModule],
  template: `
    <ng-container [formGroup]="form()">
      <div class="ov-field">
        <label for="delivery-address">Delivery Address*</label>
        <input
          id="delivery-address"
          class="ov-input"
          placeholder="Delivery Address"
          formControlName="deliveryAddress"
          aria-describedby="delivery-address-hint"
          [appPlaceSuggestions]="hasSuggestions() ? autocompleteOptions : null"
          (placeChanged)="placeChanged.emit($event)"
          (input)="addressTyped.emit()"
        />
        @if (isAddressOpen) {
          <small id="delivery-address-hint">Please select an address from the dropdown.</small>
        }
      </div>
      <div class="ov-field">
        <label for="second-delivery-address">Delivery Address Line 2</label>
        <input
          id="second-delivery-address"
          class="ov-input"
          placeholder="Suite, apartment, building, floor, etc."
          formControlName="secondDeliveryAddress"
        />
      </div>
      <div class="ov-field">
        <label for="delivery-instructions">Delivery Instructions</label>
        <textarea
          id="delivery-instructions"
          class="ov-input"
          rows="2"
          formControlName="deliveryInstructions"
          [maxlength]="instructionsLength()"
          [placeholder]="instructionsHint()"
        ></textarea>
      </div>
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
      text-align: start;
    }

    small,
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
   * Must hold deliveryAddress, secondDeliveryAddress and deliveryInstructions: the template binds
   * them by name, and Angular throws when one is missing.
   */
  readonly form = input.required<DeliveryFormBaseComponent['deliveryForm']>();
  /** The address field suggests places. */
  readonly hasSuggestions = input(true);
  /** The address in the field is one of the suggested places. */
  readonly isAddressChosen = input(false);
  /** The current order is a delivery already. */
  readonly isDelivered = input(false);
  /**
   * Also acts as a validator, since Angular's maxlength directive sits on a form control here: a
   * longer text that is set by code makes the form invalid.
   */
  readonly instructionsLength = input.required<number>();
  readonly instructionsHint = input('');
  readonly error = input<string | null>(null);

  readonly placeChanged = output<PickedPlace>();
  /**
   * Fires for each edit of the address, also after a place was picked, so that the parent can take
   * isAddressChosen back.
   */
  readonly addressTyped = output<void>();

  /**
   * Limits what a picked place carries. Code behind placeChanged that needs another detail of the
   * place has to have it requested here.
   */
  protected readonly autocompleteOptions = {
    fields: ['address_components', 'formatted_address', 'geometry'],
    types: ['address'],
  };

  /** The guest has typed an address without choosing it. */
  protected get isAddressOpen(): boolean {
    // Waits for touched, which a control becomes when the guest leaves it, so the hint doesn't
    // disturb the first typing. With '12 Main Street' typed, left and not picked this is true; an
    // empty field gives false.
    const { touched, value } = this.form().controls.deliveryAddress;
    return touched && !!value && !this.isAddressChosen();
  }
}
