/*
 * Shows one offer in a dialog, with its code in capitals and a sentence on where it can be used.
 * The description and the expiry date are left out if the offer has none.
 */
import { DatePipe } from '@angular/common';
import { Component, computed, input } from '@angular/core';
import { DialogComponent } from '@app/core/ui/dialog.component';
import { Offer } from '@app/records/offer';

@Component({
  selector: 'app-offer-dialog',
  imports: [DatePipe, DialogComponent],
  template: `
    <app-dialog class="capitals" [heading]="offer().name">
      <img picture src="/assets/icons/coupon.svg" alt="coupon image" />
      <p>
        Coupon Code: <b>{{ offer().couponCode.toUpperCase() }}</b>
      </p>
      @if (offer().description) {
        <p>{{ offer().description }}</p>
      }
      @if (offer().expireDate) {
        <p>Expires: {{ offer().expireDate | date: 'M/d/yyyy' }}</p>
      }
      <p>{{ availability() }}</p>
    </app-dialog>
  `,
  styles: `
    img[picture] {
      height: 96px;
    }

    b {
      display: block;
      font-size: 1.5rem;
      overflow-wrap: anywhere;
    }
  `,
})
export class OfferDialogComponent {
  /**
   * Required, as the heading and the code are read without a null check.
   */
  readonly offer = input.required<Offer>();

  /**
   * The case of both flags has to come first, or an offer for both places would read "Available
   * In-Store Only". With neither flag set, it is plain "Available", which names no place.
   */
  protected readonly availability = computed(() => {
    const { redeemInStore, redeemOnline } = this.offer();
    if (redeemInStore && redeemOnline) return 'Available In-Store and Online';
    if (redeemInStore) return 'Available In-Store Only';
    return redeemOnline ? 'Available Online Only' : 'Available';
  });
}
