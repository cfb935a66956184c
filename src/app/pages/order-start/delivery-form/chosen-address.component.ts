/*
 * Renders an address handed in by the parent and leaves changing it to that parent. The heading
 * and the button show without an address too; the lines of the street wait for one.
 */
import { Component, input, output } from '@angular/core';
import { AddressSearchResult } from '@app/records/address-search-result';

/** Shows the address of the delivery above the restaurants that deliver there. */
@Component({
  selector: 'app-chosen-address',
  template: `
    Your Delivery Address -
    <button type="button" class="btn btn-link" (click)="changeClick.emit()">Change</button>
    @if (address(); as address) {
      <address>
        {{ address.address1 }}<br />
        @if (address2(); as second) {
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
  readonly address = input<AddressSearchResult['addressComponents']>();
  /** The suite, apartment or the like. */
  readonly address2 = input<string>();
  /**
   * Carries no value: the parent decides what the click leads to, and the shown address stays
   * until the input changes.
   */
  readonly changeClick = output<void>();
}
