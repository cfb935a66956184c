/*
 * Looks for the guest's coordinates as soon as the service is created, and for the matching
 * address once the maps are loaded, too. Both results go out through subjects that start with
 * null, so subscribers must expect null first. An address found by reverse geocoding is also
 * stored in UserLocationService, where later lookups find it.
 */
import { Injectable, inject } from '@angular/core';
import { AddressComponents } from '@app/records/address-search-result';
import { Coordinates } from '@app/records/coordinates';
import { AppStore } from '@app/actions/app-store';
import { BehaviorSubject, EMPTY, catchError, combineLatest, defer, switchMap } from 'rxjs';
import { ClientGeolocationService } from './client-geolocation.service';
import { GeoService } from './geo.service';
import { UserLocationService } from './user-location.service';

/** Knows where the guest probably is before they have searched for a place. */
@Injectable({ providedIn: 'root' })
export class StartPositionService {
  private readonly store = inject(AppStore);
  private readonly device = inject(ClientGeolocationService);
  private readonly geo = inject(GeoService);
  private readonly userLocation = inject(UserLocationService);

  /** The place of the guest's last order, else the device's position at the start. */
  readonly userCoordinates$ = new BehaviorSubject<Coordinates | null>(null);
  /**
   * A failed lookup emits nothing, so the last value stays.
   */
  readonly userAddress$ = new BehaviorSubject<AddressComponents | null>(null);

  constructor() {
    this.findStartPosition();
    this.findUserAddress();
  }

  async reverseGeocodeAndStore({ latitude, longitude }: Coordinates): Promise<AddressComponents> {
    const place = await this.geo.reverseGeocode(latitude, longitude);
    // The given coordinates come last and so replace any that the found place brings along.
    const address = { ...this.geo.googlePlaceToAddress(place), latitude, longitude };
    this.userLocation.storeUserLocation(address);
    return address;
  }

  private findStartPosition(): void {
    // Without a saved address both are undefined. A coordinate of 0 counts as missing, too.
    const { latitude, longitude } = this.userLocation.getMostRecentLocation()?.address ?? {};
    if (latitude && longitude) {
      this.userCoordinates$.next({ latitude, longitude });
      return;
    }
    this.device.getClientLocation(
      (position) => this.userCoordinates$.next(position),
      ({ code, message }) => console.warn(`No position at the start: ${message} (${code})`),
    );
  }

  /**
   * The maps and the coordinates may arrive in either order. A newer pair makes `switchMap` ignore
   * the answer for the older one, and catching errors inside it keeps the subscription alive for
   * later points.
   */
  private findUserAddress(): void {
    combineLatest([this.store.select(({ app }) => app.googleMapsLoaded), this.userCoordinates$])
      .pipe(
        switchMap(([isLoaded, point]) =>
          isLoaded && point ? defer(() => this.addressAt(point)).pipe(catchError(() => EMPTY)) : EMPTY,
        ),
      )
      .subscribe((address) => this.userAddress$.next(address));
  }

  private async addressAt(point: Coordinates): Promise<AddressComponents> {
    // A stored address wins, whatever the point; only without one is the point looked up.
    return this.userLocation.getUserLocation() ?? this.reverseGeocodeAndStore(point);
  }
}
