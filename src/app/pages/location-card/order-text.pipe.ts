import { Pipe, PipeTransform, inject } from '@angular/core';
import { isOnlyDelivered, isOnlyServed } from '@app/records/handoffs';
import { Location } from '@app/records/location';
import { AppStore } from '@app/actions/app-store';

/** The text of the order button, which says what guests can order from the restaurant now. */
@Pipe({ name: 'orderText' })
export class OrderTextPipe implements PipeTransform {
  private readonly store = inject(AppStore);

  transform(location: Location): string {
    const { vendorSetup } = this.store.snapshot.app;
    if (!location.isOpen && !location.supportsAdvancedOrders) return 'View Menu';
    if (isOnlyServed(location, vendorSetup)) return 'Dine In';
    if (isOnlyDelivered(location, vendorSetup)) return 'Get Delivery';
    return location.isOpen ? 'Order Now' : 'Order Ahead';
  }
}
