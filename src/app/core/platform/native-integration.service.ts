import { Injectable, inject } from '@angular/core';
import { ToastService } from '@app/core/messages/toast.service';
import { loadPart } from '@app/core/network/load-part';
import { VendorTable } from '@app/core/providers/vendor-table';
import { AppStore } from '@app/actions/app-store';
import { filter, switchMap } from 'rxjs';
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
  /** A phone app that lacks Radar follows nobody, as on the web. */
  readonly canFollow = this.isNative && !!this.radar;
  private readonly web = inject(RadarWebIntegrationService);
  private readonly toast = inject(ToastService);

  constructor() {
    const { radar } = this;
    if (!radar) return;
    const vendors = inject(VendorTable);
    inject(AppStore)
      .whenSet(({ app }) => app.vendorSetup)
      .pipe(
        filter((setup) => !!vendors.factsOf(setup.customer_tracking_provider).followsGuests),
        switchMap(() => loadPart(() => import('./radar-trips'))),
      )
      .subscribe(({ prepareTrips }) => prepareTrips(radar, () => this.stopTracking()));
  }

  setRadarUserID(userID: string | null): void {
    if (this.radar) {
      this.radar.setUserId({ userId: userID });
    } else {
      this.web.setRadarUserID(userID);
    }
  }

  /** Finds the position once, which makes the device ask the guest for permission. */
  requestLocationPermissionsOnce(): void {
    if (this.radar) {
      this.radar.trackOnce().catch((error) => console.error(error));
    } else {
      this.web.requestLocationPermissionsOnce();
    }
  }

  /** Answers the id of the trip, or the order's number if there is none. */
  async startCarTrip(request: CarTripRequest): Promise<string> {
    if (!this.isNative) return request.orderID;
    try {
      const { startTrip } = await import('./radar-trips');
      return await startTrip(this.radar, request);
    } catch (error) {
      console.error('Error starting car trip:', error);
      this.toast.danger(
        'We were unable to start tracking your trip. When you get to the store, please check in from your order confirmation.',
      );
      return request.orderID;
    }
  }

  stopTracking(): void {
    this.radar?.completeTrip();
    this.radar?.stopTracking();
  }
}
