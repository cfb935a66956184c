/*
 * Starts or resumes an order through the service on a click, and keeps the button busy until the
 * returned promise settles.
 */
import { Component, inject, signal } from '@angular/core';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { OrderTypeService } from '@app/pages/order-start/order-type.service';

/** Leads to the menu of the current order, or starts a new one. */
@Component({
  selector: 'app-order-now-button',
  imports: [BusyButtonComponent],
  template: `
    <button type="button" class="ov-primary-btn w-100" [appBusy]="orderNowLoading()" (click)="orderNow()">
      Order Now
    </button>
  `,
})
export class OrderNowButtonComponent {
  private readonly orderTypes = inject(OrderTypeService);

  protected readonly orderNowLoading = signal(false);

  protected async orderNow(): Promise<void> {
    this.orderNowLoading.set(true);
    try {
      await this.orderTypes.orderNow();
    } finally {
      // Runs after a failure too, so the button can be used again; the error itself still passes
      // on.
      this.orderNowLoading.set(false);
    }
  }
}
