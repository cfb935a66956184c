/*
 * Keeps one order at a time and turns it into a car trip, which the native integration starts on
 * phones. connectOrder has to emit before tracking starts, since it fills the fields that the
 * other methods read. Where the phone can't be followed, tracking answers "web" and stopping does
 * nothing.
 */
import { Injectable, inject } from '@angular/core';
import { KeyService } from '@app/core/cms/key.service';
import { CarTripRequest } from '@app/core/platform/car-trip-request';
import { NativeIntegrationService } from '@app/core/platform/native-integration.service';
import { Order } from '@app/records/order';
import { CustomerTrackingProvider } from '@app/records/providers/customer-tracking-provider';
import { Observable, defer, map, of } from 'rxjs';

/** Follows the guest's car in the phone apps. */
@Injectable({ providedIn: 'root' })
export class RadarService implements CustomerTrackingProvider {
  readonly key = 'radar';

  private readonly arrivals = inject(NativeIntegrationService);
  readonly followsPhone = this.arrivals.canFollow;
  private readonly keys = inject(KeyService);
  private order: Order | null = null;
  private trip!: CarTripRequest;

  connectOrder(order: Order): Observable<boolean> {
    return this.keys.getProjectKey().pipe(
      map((projectKey) => {
        // Runs only once the project key arrives, so the observable must be subscribed to. A later
        // order replaces the earlier one.
        this.order = order;
        this.trip = {
          orderID: order.customerFacingID!,
          tagName: 'Restaurants',
          externalID: order.location.externalRef!,
          date: order.orderReadyTimestamp,
          brandName: order.location.name,
          projectKey,
        };
        return true;
      }),
    );
  }

  startOrderTracking(): Observable<string> {
    // defer reads the trip on subscription, not when the method is called.
    return this.followsPhone ? defer(() => this.arrivals.startCarTrip(this.trip)) : of('web');
  }

  /** Nothing to do, since the plugin follows the phone by itself. */
  updateCustomerLocation(): void {}

  /**
   * Null until an order is connected; stopTracking doesn't clear it.
   */
  notifyOfArrival(): Observable<Order | null> {
    return of(this.order);
  }

  stopTracking(): void {
    if (this.followsPhone) this.arrivals.stopTracking();
  }
}
