/*
 * Shows the name, address and contact details of the buyer, read straight from the store. It has
 * no inputs and changes nothing.
 */
import { Component, inject } from '@angular/core';
import { AppStore } from '@app/actions/app-store';

/** Who paid for the last purchase. */
@Component({
  selector: 'app-billing-summary',
  template: `
    <hr />
    <h3>Billing Information</h3>
    @if (buyer(); as buyer) {
      @let address = buyer.address;
      <address>
        {{ buyer.firstName }} {{ buyer.lastName }}<br />
        {{ address.streetAddress }}<br />
        {{ address.city }}, {{ address.state }} {{ address.zipCode }}<br />
        {{ address.country }}<br />
        {{ buyer.phoneNumber }}<br />
        {{ buyer.emailAddress }}
      </address>
    }
  `,
  styles: `
    hr {
      margin: 0 0 var(--ov-space-2);
    }

    h3 {
      font-size: 1rem;
    }

    address {
      margin: 0;
      overflow-wrap: anywhere;
    }
  `,
})
export class BillingSummaryComponent {
  /**
   * Taken from previousOrder, not from the order still being filled. Until there is one the value
   * is undefined, and only the heading is shown.
   */
  protected readonly buyer = inject(AppStore).selectSignal(
    ({ giftCardOrder }) => giftCardOrder?.previousOrder?.billingInfo,
  );
}
