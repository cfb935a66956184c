import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { GeolocationService } from '@app/core/platform/geolocation.service';
import { PlatformService } from '@app/core/platform/platform.service';
import { AppStore } from '@app/actions/app-store';
import { filter, tap } from 'rxjs';
import { LocationFinderService } from '../location-finder.service';

/** If the app may know the device's position, searches around it, else around the last searched point. */
export function followPositionPermission(finder: LocationFinderService): void {
  const store = inject(AppStore);
  const { isNative } = inject(PlatformService);
  inject(GeolocationService)
    .followPermission()
    .pipe(
      tap((permission) => {
        if (permission !== 'granted' && permission !== 'unknown') finder.searchAgain();
      }),
      // On the web, an earlier refusal is only explained when the guest asks for the position.
      filter((permission, index) => permission !== 'denied' || index > 0 || isNative),
      takeUntilDestroyed(),
    )
    .subscribe((permission) => {
      const isUnknownOnTheWeb = permission === 'unknown' && !isNative;
      if (permission === 'granted' || isUnknownOnTheWeb) {
        if (permission === 'granted') finder.updateGeolocationAllowed(true);
        if (!store.snapshot.location.pickupLocations) finder.getUserLocation();
      } else if (permission === 'denied' || permission === 'unknown') {
        finder.updateGeolocationAllowed(false);
      }
    });
}
