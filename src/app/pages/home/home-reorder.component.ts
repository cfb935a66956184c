import { Component, input } from '@angular/core';
import { SectionComponent } from '@app/core/ui/section.component';
import { Order } from '@app/integrations/records/order';
import { PastOrdersListComponent } from '@app/pages/account/past-orders/past-orders-list.component';

/** The member's last orders, each with a button to order the same again. */
@Component({
  selector: 'app-home-reorder',
  imports: [PastOrdersListComponent, SectionComponent],
  template: `
    @if (displayPreviousOrders()?.length) {
      <app-section class="container" heading="Order Again">
        <app-past-orders-list />
      </app-section>
    }
  `,
})
export class HomeReorderComponent {
  readonly isMobile = input(false);
  readonly displayPreviousOrders = input<Order[] | null>(null);
}
