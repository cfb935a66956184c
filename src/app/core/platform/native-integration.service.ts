import { Injectable, inject } from '@angular/core';
import { ToastService } from '@app/core/messages/toast.service';
import { factsOf } from '@app/core/providers/vendors';
import { AppStore } from '@app/actions/app-store';
import { CarTripRequest } from './car-trip-request';
import { PlatformService } from './platform.service';
import { radarPlugin } from './radar-plugin';
import { RadarWebIntegrationService } from './radar-web-integration.service';

/**
 * Tracks the guest's way to the restaurant with Radar, so that the restaurant knows when to have the order
 * ready.
 */
@Injectable({ providedIn: 'root' })
export class NativeIntegrationService {
  private readonly isNative = inject(PlatformService).isNative;
  private readonly radar = inject(radarPlugin)();
  private readonly web = inject(RadarWebIntegrationService);
  private readonly toast = inject(ToastService);

  constructor() {
    if (!this.isNative) return;
    inject(AppStore)
      .whenSet(({ app }) => app.vendorSetup)
      .subscribe((setup) => factsOf(setup.customer_tracking_provider).followsGuests && this.prepareTrips());
  }

  setRadarUserID(userID: string | null): void {
    if (this.isNative) {
      this.radar.setUserId({ userId: userID });
    } else {
      this.web.setRadarUserID(userID);
    }
  }

  /** Finds the position once, which makes the device ask the guest for permission. */
  requestLocationPermissionsOnce(): void {
    if (this.isNative) {
      this.radar.trackOnce().catch((error) => console.error(error));
    } else {
      this.web.requestLocationPermissionsOnce();
    }
  }

  /** Answers the id of the trip, or the order's number if there is none. */
  async startCarTrip(request: CarTripRequest): Promise<string> {
    if (!this.isNative) return request.orderID;
    try {
      return await this.startTrip(request);
    } catch (error) {
      console.error('Error starting car trip:', error);
      this.toast.danger(
        'We were unable to start tracking your trip. When you get to the store, please check in from your order confirmation.',
      );
      return request.orderID;
    }
  }

  stopTracking(): void {
    this.radar.completeTrip();
    this.radar.stopTracking();
  }

  /** Trips end by themselves: when the guest reaches the restaurant, or when Radar closes them. */
  private prepareTrips(): void {
    this.radar.requestLocationPermissions({ background: true });
    this.radar.addListener('events', ({ events, user }) => {
      const destination = user?.trip?.destinationGeofenceExternalId;
      const hasLeft = events.some(
        ({ type, geofence }) => type === 'user.exited_geofence' && geofence?.externalId === destination,
      );
      if (destination && hasLeft) this.stopTracking();
    });
    this.radar.addListener('location', ({ user }) => {
      if (user && !user.trip) this.radar.stopTracking();
    });
  }

  private async startTrip({
    orderID,
    brandName,
    externalID,
    tagName,
    date,
  }: CarTripRequest): Promise<string> {
    const { nativeShellConfig } = await import('../../../native-shell.config');
    await this.radar.setForegroundServiceOptions({
      options: {
        text: `${brandName} Order Tracking`,
        title: `${brandName} Pickup`,
        updatesOnly: false,
        importance: 2,
        activity: `${nativeShellConfig.appId}.MainActivity`,
      },
    });
    const { status, trip } = await this.radar.startTrip({
      options: {
        externalId: orderID,
        destinationGeofenceExternalId: externalID,
        destinationGeofenceTag: tagName,
        mode: 'car',
        scheduledArrivalAt: new Date(date.getTime() + 10 * 60_000),
      },
    });
    if (status !== 'SUCCESS' || !trip) throw new Error(`Radar answered "${status}".`);
    await this.radar.startTrackingContinuous();
    return trip.externalId;
  }
}
