/*
 * Lists the offers in the store as coupons inside a sheet, or shows an empty state that leads to
 * ordering. The list follows the store, so offers that are read again while the sheet is open
 * appear without reopening it. Cards are tracked by `offer.id`, which therefore has to be unique
 * within the list.
 */
import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { EmptyStateComponent } from '@app/core/ui/empty-state.component';
import { SheetPageComponent } from '@app/core/ui/sheet-page.component';
import { SheetService } from '@app/core/ui/sheet.service';
import { AppStore } from '@app/actions/app-store';
import { OfferCardComponent } from './offer-card.component';

/** The member's offers in a sheet, each with its code. */
@Component({
  selector: 'app-offers-modal',
  imports: [EmptyStateComponent, OfferCardComponent, SheetPageComponent],
  template: `
    <app-sheet-page heading="Offers">
      @if (offers()?.length) {
        <img src="/assets/icons/coupon.svg" alt="Offers" width="88" height="88" />
        <h1>Your Offers</h1>
        @for (offer of offers(); track offer.id) {
          <app-offer-card [offer]="offer" [insideModal]="true" />
        }
      } @else {
        <app-empty-state>
          <img src="/assets/icons/coupon.svg" alt="Offers" width="88" height="88" />
          <h1>You don't have any offers</h1>
          <p>Check back later to see if you have received offers.</p>
          <button type="button" class="ov-primary-btn w-100" (click)="orderNow()">Order Now</button>
        </app-empty-state>
      }
    </app-sheet-page>
  `,
  styles: `
    img {
      display: block;
      margin: auto;
    }

    h1 {
      margin-block: var(--ov-space-2);
      font-size: 1.5rem;
      text-align: center;
    }

    app-offer-card + app-offer-card {
      display: block;
      margin-top: var(--ov-space-2);
    }
  `,
})
export class OffersModalComponent {
  private readonly router = inject(Router);
  private readonly sheets = inject(SheetService);

  /**
   * Undefined before any offers are set; the template treats that like an empty list and shows the
   * empty state.
   */
  protected readonly offers = inject(AppStore).selectSignal(({ user }) => user.offers);

  protected async orderNow(): Promise<void> {
    // The sheet closes first, so that it doesn't lie over the page that opens next. If closing
    // rejects, the navigation doesn't happen.
    await this.sheets.close();
    this.router.navigateByUrl(pageSlug('locations'));
  }
}
