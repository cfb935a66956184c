/*
 * Looks up and changes orders that have been placed, and decides by the form of the id whom to
 * ask. Ids of digits belong to TastyIgniter, and its replies are completed with the location and
 * mapped to the app's order. Other ids go to the Olo services. Changes to an order are only passed
 * on to Olo, while the restaurant's own orders get an error message instead.
 */
import { Injectable, inject } from '@angular/core';
import { Order } from '@app/records/order';
import { ProviderError } from '@app/records/provider-error';
import { Observable, map, switchMap, throwError } from 'rxjs';
import { OloNewBasketService } from '../olo/olo-new-basket.service';
import { OloPlacedOrderService } from '../olo/olo-placed-order.service';
import { TastyIgniterAPIService } from './tastyigniter-api.service';
import { TastyIgniterLocationService } from './tastyigniter-location.service';
import { TastyIgniterMappingService } from './tastyigniter-mapping.service';

/** Placed orders. Members also have some that were placed at Olo, where their accounts are. */
@Injectable({ providedIn: 'root' })
export class TastyIgniterPlacedOrderService {
  private readonly api = inject(TastyIgniterAPIService);
  private readonly mapping = inject(TastyIgniterMappingService);
  private readonly locations = inject(TastyIgniterLocationService);
  private readonly olo = inject(OloPlacedOrderService);
  private readonly oloBaskets = inject(OloNewBasketService);

  readonly getOrderStatus = (orderID: string): Observable<Order> => {
    if (!isOwn(orderID)) return this.olo.getOrderStatus(orderID);
    // The reply has only the number of the location, so the full record is fetched before the
    // order can be mapped.
    return this.api
      .checkOrderStatus(orderID)
      .pipe(
        switchMap((order) =>
          this.locations
            .getLocation(String(order.data.attributes.location_id))
            .pipe(map((location) => this.mapping.orderToOrder(order, location))),
        ),
      );
  };

  /**
   * These fields read the injected services while the class is being set up, so the injections
   * must stay above them. The functions are passed on without their object, so they must work
   * without being called on it.
   */
  readonly cancelOrder = onlyAtOlo(this.olo.cancelOrder);
  readonly editOrder = onlyAtOlo(this.oloBaskets.editOrder);
  readonly notifyOfArrival = onlyAtOlo(this.olo.notifyOfArrival);
  readonly checkDeliveryStatus = onlyAtOlo(this.olo.checkDeliveryStatus);
}

/** TastyIgniter numbers its orders, while Olo's ids also have letters. */
function isOwn(orderID: string): boolean {
  // "4711" is an own id and "47a1" is not. At least one digit is needed.
  return /^\d+$/.test(orderID);
}

/**
 * The id is checked at each call, not when the wrapper is made. For an own order no request is
 * sent, and the error arrives through the observable like other failures.
 */
function onlyAtOlo<More extends unknown[], T>(request: (orderID: string, ...more: More) => Observable<T>) {
  return (orderID: string, ...more: More): Observable<T> =>
    isOwn(orderID)
      ? throwError(() => new ProviderError('Please call the restaurant about this order.'))
      : request(orderID, ...more);
}
