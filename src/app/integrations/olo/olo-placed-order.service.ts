import { Injectable, inject } from '@angular/core';
import { ContentService } from '@app/core/cms/content.service';
import { findOut } from '@app/core/network/find-out';
import { remembered } from '@app/core/storage/remembered';
import { DeliveryStatus } from '@app/records/delivery-status';
import { Order } from '@app/records/order';
import { Observable, catchError, defaultIfEmpty, forkJoin, map, of, switchMap, tap, throwError } from 'rxjs';
import { OloAPIService } from './olo-api.service';
import { failIfOdd } from './olo-basket.service';
import { OloLocationService } from './olo-location.service';
import { OloMappingService } from './olo-mapping.service';
import { OloOrder } from './olo-order-records';
import { OloSessionService } from './olo-session.service';

/** Current and past orders. */
@Injectable({ providedIn: 'root' })
export class OloPlacedOrderService {
  private readonly api = inject(OloAPIService);
  private readonly mapping = inject(OloMappingService);
  private readonly content = inject(ContentService);
  private readonly locations = inject(OloLocationService);
  private readonly session = inject(OloSessionService);

  private readonly toOrder = (order: OloOrder): Observable<Order> =>
    this.locations
      .getLocation(String(order.vendorid))
      .pipe(map((location) => this.mapping.orderToOrder(order, location)));

  readonly getOrderStatus = (orderID: string): Observable<Order> =>
    this.api.checkOrderStatus(orderID).pipe(
      tap(({ id }) => {
        // This order is still remembered as a basket, because the confirmation of its payment got lost.
        if (id && id === remembered.oloBasketID.get()) this.session.storePlacedOrder(id);
      }),
      switchMap(this.toOrder),
    );

  /** This needs the member's token at Olo, even if another vendor signed the member in. */
  readonly checkDeliveryStatus = (orderID: string, userID: string | null): Observable<DeliveryStatus> =>
    (userID ? this.session.getAuthToken() : of(null)).pipe(
      switchMap((token) =>
        token
          ? this.api.checkOrderDispatchStatus(orderID, token)
          : this.api.checkGuestOrderDispatchStatus(orderID),
      ),
    );

  readonly notifyOfArrival = (orderID: string, message: string): Observable<Order> =>
    this.api.notifyOfArrival(orderID, message).pipe(
      switchMap(this.toOrder),
      switchMap((order) => this.content.getOrderItemsWithSlugsandImages(order)),
    );

  /** If the order is already cancelled, cancelling it again fails. The guest needn't hear of that. */
  readonly cancelOrder = (orderID: string): Observable<Order> =>
    this.api.cancelOrder(orderID).pipe(
      map(failIfOdd),
      catchError((failure) =>
        findOut(
          failure,
          () => this.api.checkOrderStatus(orderID),
          ({ status }) => status === 'Canceled',
        ),
      ),
      switchMap(this.toOrder),
    );

  /** If the answer to an earlier try got lost, the kitchen may already have the order. */
  readonly fireOrder = (orderID: string): Observable<Order> =>
    this.getOrderStatus(orderID).pipe(
      switchMap((placed) =>
        placed.isManualFire
          ? this.api
              .submitManualFireOrder(orderID, {})
              .pipe(map(({ order }) => this.mapping.orderToOrder(order, placed.location)))
          : of(placed),
      ),
    );

  getHistory(authToken: string): Observable<Order[]> {
    return this.api.getUserRecentOrders(authToken).pipe(
      switchMap(({ orders }) => forkJoin(orders?.map(this.toPastOrder) ?? [])),
      map((orders) => orders.filter((order) => order !== null)),
      defaultIfEmpty([]),
    );
  }

  /** Null if Olo no longer knows the restaurant. The member still sees the other orders. */
  private readonly toPastOrder = (order: OloOrder): Observable<Order | null> =>
    this.toOrder(order).pipe(
      catchError((error) => (error.status >= 400 && error.status < 500 ? of(null) : throwError(() => error))),
    );
}
