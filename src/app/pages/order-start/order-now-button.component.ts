import { Component, inject } from '@angular/core';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { slugOf } from '@app/integrations/records/location';
import { AppStore } from '@app/actions/app-store';
import { OrderTypeService } from '@app/pages/order-start/order-type.service';

/** Leads to the menu of the current order, or starts a new one. */
@Component({
  selector: 'app-order-now-button',
  imports: [BusyButtonComponent],
  template: `
    <button type="button" class="ov-primary-btn w-100" [appBusy]="orderNowLoading" (click)="orderNow()">
      Order Now
    </button>
  `,
})
export class OrderNowButtonComponent {
  private readonly store = inject(AppStore);
  private readonly navigation = inject(NavigationService);
  private readonly orderTypes = inject(OrderTypeService);

  protected orderNowLoading = false;

  protected async orderNow(): Promise<void> {
    this.orderNowLoading = true;
    const { order } = this.store.snapshot.order;
    try {
      if (order) await this.navigation.navigateToMenuPage(slugOf(order.location));
      else await this.orderTypes.setNewOrderType(false);
    } finally {
      this.orderNowLoading = false;
    }
  }
}
