/*
 * Reads a placed order back by its number, then the restaurant that its record names, and joins
 * the two into one of the app's orders. The handoff comes from what the app itself remembers, if
 * that is about the same order.
 */
import { Injectable, inject } from '@angular/core';
import { remembered } from '@app/core/storage/remembered';
import { Location } from '@app/records/location';
import { Order } from '@app/records/order';
import { ProviderError } from '@app/records/provider-error';
import { Observable, defer, map, retry, switchMap } from 'rxjs';
import { ItwercsAPIService } from './itwercs-api.service';
import { ItwercsLocationService } from './itwercs-location.service';
import { ItwercsMappingService } from './itwercs-mapping.service';
import { ItwercsOrder } from './itwercs-records';

/** Reads orders that itwercs has taken. */
@Injectable({ providedIn: 'root' })
export class ItwercsPlacedOrderService {
  private readonly api = inject(ItwercsAPIService);
  private readonly mapping = inject(ItwercsMappingService);
  private readonly locations = inject(ItwercsLocationService);

  readonly getOrderStatus = (orderID: string): Observable<Order> =>
    defer(() => {
      // Parsed only on subscription, so text without a leading number arrives as an error of the
      // stream and isn't thrown at the caller.
      const id = parseInt(orderID, 10);
      if (isNaN(id)) throw new ProviderError('This order has not been placed.');
      // Up to three requests. The repetition ends before the restaurant is read, so a failure
      // there doesn't fetch the order again.
      return this.api.getOrderByID(id).pipe(
        retry(2),
        // This read repeats itself.
        switchMap((order) =>
          this.locations
            .getLocation(String(order.SiteId))
            .pipe(map((location) => this.toOrder(order, location))),
        ),
      );
    });

  /** The vendor's records have neither the handoff nor the tip in the total. */
  toOrder(placed: ItwercsOrder, location: Location): Order {
    const order = this.mapping.itwercsOrderToOrder(placed, location);
    const own = remembered.itwercsPlacedOrder.get();
    // With 1607 cents and a tip of 230 the total becomes 1837. A negative tip counts as 0 and
    // leaves the total as it is.
    const tipCents = Math.max(order.tipCents, 0);
    return {
      ...order,
      tipCents,
      totalCents: order.totalCents + tipCents,
      ...(own?.orderID === order.orderID && { handoffType: own.handoffType }),
    };
  }
}
