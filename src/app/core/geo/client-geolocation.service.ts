/*
 * Fetches the guest's position in a fixed order: vendor setup, permission, disclosure, and then
 * the position itself. The result goes to one of two callbacks instead of being returned. The
 * vendor setup is needed twice, to decide on the disclosure and, after a success, on the further
 * permissions for arrivals.
 */
import { Injectable, inject } from '@angular/core';
import { GeolocationService } from '@app/core/platform/geolocation.service';
import { NativeDialogService } from '@app/core/platform/native-dialog.service';
import { NativeIntegrationService } from '@app/core/platform/native-integration.service';
import { PlatformService } from '@app/core/platform/platform.service';
import { VendorTable } from '@app/core/providers/vendor-table';
import { Coordinates } from '@app/records/coordinates';
import { AppStore } from '@app/actions/app-store';
import { firstValueFrom } from 'rxjs';

const disclosure =
  'This app collects location data to enable location updates even when the app is closed or not in use. We use your location to find restaurants near you. We also allow you to send location updates to the restaurant so that your food can be ready for you when you arrive.';

/** Asks the device where the guest is. */
@Injectable({ providedIn: 'root' })
export class ClientGeolocationService {
  private readonly store = inject(AppStore);
  private readonly platform = inject(PlatformService);
  private readonly geolocation = inject(GeolocationService);
  private readonly nativeDialog = inject(NativeDialogService);
  private readonly arrivals = inject(NativeIntegrationService);
  private readonly vendors = inject(VendorTable);

  /** Calls neither function if the device can't tell whether the app may ask for the position. */
  async getClientLocation(
    onSuccess: (position: Coordinates) => void,
    onError: (failure: GeolocationPositionError) => void,
  ): Promise<void> {
    const setup = await firstValueFrom(this.store.whenSet(({ app }) => app.vendorSetup));
    // A failed check becomes null and ends the call silently. A refusal isn't null, so it goes on
    // to the request below.
    const permission = await this.geolocation.checkPermission().catch(() => null);
    if (!permission) return;

    // Before Android itself asks, the guest must be told what the position is used for.
    const isOpen = permission === 'prompt' || permission === 'prompt-with-rationale';
    // Awaiting the alert keeps the position request, and with it the system's own question, from
    // starting before the alert is done.
    if (setup.customer_tracking_provider !== 'none' && this.platform.name === 'android' && isOpen) {
      await this.nativeDialog.alert('Location Usage', disclosure);
    }

    // Times are in milliseconds: give up after 5 seconds, and accept a position that is up to 30
    // seconds old.
    const options = { enableHighAccuracy: true, timeout: 5000, maximumAge: 30_000 };
    // `onError` is the second argument of `then()`, so it hears only of a failed request. An
    // exception from `onSuccess` rejects the returned promise instead.
    await this.geolocation.getCurrentPosition(options).then((position) => {
      const { followsGuests } = this.vendors.factsOf(setup.customer_tracking_provider);
      if (followsGuests) this.arrivals.requestLocationPermissionsOnce();
      onSuccess(position);
    }, onError);
  }
}
