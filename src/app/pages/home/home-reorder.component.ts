import { Component, input } from '@angular/core';
import { Order } from '@app/integrations/records/order';
import { PastOrdersListComponent } from '@app/pages/account/past-orders/past-orders-list.component';

/** The member's last orders, to be had again. */
@Component({
  selector: 'app-home-reorder',
  imports: [PastOrdersListComponent],
  template: `
    @if (displayPreviousOrders()?.length) {
      <section class="container py-4">
        <h2>Order Again</h2>
        <app-past-orders-list />
      </section>
    }
  `,
})
export class HomeReorderComponent {
  readonly isMobile = input(false);
  readonly displayPreviousOrders = input<Order[] | null>(null);
}
