/*
 * Shows the address held by the delivery form around it and keeps no state of its own. The second
 * address line is read from the form's value, the rest from fullAddress.
 */
import { Component, Input } from '@angular/core';
import { DeliveryFormBaseComponent } from './delivery-form-base.component';

/** Where the order goes, above the restaurants that deliver there. */
@Component({
  selector: 'app-chosen-address',
  template: `
    Your Delivery Address -
    <button type="button" class="btn btn-link" (click)="host.chooseDelivery = false">Change</button>
    @if (host.fullAddress?.addressComponents; as address) {
      <address>
        {{ address.address1 }}<br />
        @if (host.deliveryForm.value.secondDeliveryAddress; as second) {
          {{ second }}<br />
        }
        {{ address.city }} , {{ address.state }} {{ address.zipCode }}
      </address>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    button {
      padding: 10px 0;
      vertical-align: baseline;
    }

    address {
      margin: 0;
      font-weight: 600;
    }
  `,
})
export class ChosenAddressComponent {
  /**
   * The form component itself, not a copy, because "Change" writes chooseDelivery back to it.
   */
  @Input({ required: true }) host!: DeliveryFormBaseComponent;
}
