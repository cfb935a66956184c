/*
 * Shows an offer either as the full coupon or as a row whose click opens the dialog, depending on
 * `insideModal`. Without an offer the row disappears, while the coupon is still rendered and deals
 * with the missing offer itself.
 */
import { Component, inject, input } from '@angular/core';
import { DialogService } from '@app/core/ui/dialog.service';
import { Offer } from '@app/records/offer';
import { OfferCouponComponent } from './offer-coupon.component';

/** One offer of the loyalty program: a row that opens it, or the coupon itself. */
@Component({
  selector: 'app-offer-card',
  imports: [OfferCouponComponent],
  template: `
    @if (insideModal()) {
      <app-offer-coupon class="ov-card" [offer]="offer()" />
    } @else if (offer()) {
      <button type="button" class="ov-card" (click)="viewOffer()">
        <b>{{ offer()?.name }}</b>
        <span>View <i class="bi bi-search" aria-hidden="true"></i></span>
      </button>
    }
  `,
  styles: `
    button {
      display: flex;
      gap: var(--ov-space-1);
      align-items: center;
      justify-content: space-between;
      width: 100%;
      min-height: 56px;
      padding-inline: var(--ov-space-2);
      text-align: start;
    }

    span {
      display: flex;
      gap: 4px;
      align-items: center;
      color: var(--ov-accent-text);
    }
  `,
})
export class OfferCardComponent {
  readonly offer = input<Offer>();
  readonly insideModal = input(false);

  private readonly dialogs = inject(DialogService);

  protected viewOffer(): void {
    // Keeps a second click from stacking another dialog on the first.
    if (this.dialogs.hasOpen()) return;
    // The import is passed as a promise, without waiting for it, so `open` is called within the
    // click itself. The dialog gets the offer as it is at that moment, not the input.
    this.dialogs.open(
      import('./offer-dialog.component').then((file) => file.OfferDialogComponent),
      { size: 'sm', inputs: { offer: this.offer() } },
    );
  }
}
