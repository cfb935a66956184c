import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { AppRestartService } from '@app/core/platform/app-restart.service';
import { failureText } from '@app/core/messages/failure-text';
import { CartComponent } from '@app/pages/cart/cart.component';
import { TableGuestService } from '@app/pages/tableside/table-guest.service';
import { ConfirmationBaseComponent } from './confirmation-base.component';
import { LoadFailureComponent } from './load-failure.component';
import { OrderFeedbackComponent } from './order-feedback.component';

@Component({
  selector: 'app-tableside-confirmation',
  imports: [CartComponent, LoadFailureComponent, OrderFeedbackComponent],
  template: `
    <div class="column">
      @if (cannotLoadOrder()) {
        <app-load-failure
          [awaitsHost]="awaitsHost()"
          [reloading]="reloading()"
          (reloadClick)="reloadOrder()"
        />
      } @else {
        <section class="ov-card">
          <h1>
            {{ isCanceled ? 'Order Canceled' : orderCompleted() ? 'Order Complete' : 'Order Confirmed' }}
          </h1>
          <p class="thanks">Thank you{{ orderName && ', ' + orderName }}!</p>
          <p>
            Your order has been submitted. Thank you for dining at
            {{ displayConfirmation()?.location?.name }}!
          </p>
          <button type="button" class="ov-primary-btn" (click)="newTablesideOrderClicked()">
            Order Again
          </button>
        </section>
        <app-order-feedback class="ov-card" [order]="displayConfirmation()" />
      }
    </div>
    <app-cart [currencyCode]="currencyCode()" [hideCheckoutButton]="true" [hideLineItems]="true" />
  `,
  styleUrl: './column.scss',
  styles: `
    .thanks {
      color: var(--ov-accent-text);
      font-weight: 700;
      text-transform: uppercase;
    }

    // The last card can be scrolled above the basket.
    .column {
      padding-bottom: 78px;
    }
  `,
})
export class TablesideConfirmationComponent extends ConfirmationBaseComponent {
  private readonly router = inject(Router);
  private readonly restart = inject(AppRestartService);
  private readonly guest = inject(TableGuestService);

  protected readonly currencyCode = this.store.selectSignal(({ order }) => order.currencyCode);
  protected readonly orderName = this.guest.name;

  /** Reloads the app for the table's next order, which may be another guest's. */
  protected async newTablesideOrderClicked(): Promise<void> {
    const order = this.displayConfirmation();
    if (!order) return;
    const { locationID } = order.location;
    try {
      await this.guest.leave();
    } catch (failure) {
      this.toast.danger(failureText(failure));
      return;
    }
    await this.router.navigate(['/'], { queryParams: { mode: 'tableside', location: locationID } });
    this.restart.restart();
  }
}
