import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { ClientService } from '@app/core/cms/client.service';
import { GeocodedPlace, MapsService, PickedPlace } from '@app/core/platform/maps.service';
import { AddressComponents } from '@app/records/address-search-result';
import { Coordinates } from '@app/records/coordinates';
import { AppStore } from '@app/actions/app-store';
import { environment } from '@environments/environment';
import { Observable, switchMap } from 'rxjs';
import { readAddressComponents } from './address-components';
import { distanceInMiles } from './distance';

type ZoomTable = [milesBelow: number, zoom: number][];

const farthestZoom = 5;

/** Finds positions, addresses, distances and zooms. Distances are in miles. */
@Injectable({ providedIn: 'root' })
export class GeoService {
  private readonly http = inject(HttpClient);
  private readonly clients = inject(ClientService);
  private readonly maps = inject(MapsService);
  private readonly store = inject(AppStore);

  /**
   * Works without the maps, so that the first list can be sorted before they load. NaN if the first place, such as a
   * restaurant, has no position.
   */
  findDistance(latitude1: number, longitude1: number, latitude2: number, longitude2: number): number {
    if (!latitude1 || !longitude1) return NaN;
    return distanceInMiles(
      { latitude: latitude1, longitude: longitude1 },
      { latitude: latitude2, longitude: longitude2 },
    );
  }

  async geocode(address: string): Promise<{ lat: number; lng: number }> {
    if (!this.store.snapshot.app.googleMapsLoaded) throw new Error('Google maps not loaded');
    try {
      const [place] = await this.maps.geocode({ address });
      return place.geometry.location.toJSON();
    } catch {
      throw new Error('Could not geocode address');
    }
  }

  async reverseGeocode(latitude: number, longitude: number): Promise<GeocodedPlace> {
    const places = await this.maps
      .geocode({ location: { lat: latitude, lng: longitude } })
      .catch((): GeocodedPlace[] => []);
    if (!places[0]?.formatted_address) throw new Error('Could not reverse geocode address');
    return places[0];
  }

  /** Leaves out the position, since the caller knows it. */
  googlePlaceToAddress(place: GeocodedPlace | PickedPlace): AddressComponents {
    const { street, road, locality, state, postalCode } = readAddressComponents(place);
    return {
      address1: street ?? road,
      address2: null,
      city: locality,
      state,
      zipCode: postalCode,
      latitude: null,
      longitude: null,
    };
  }

  /** The rough position that belongs to the guest's network address. */
  geocodeByIp(): Observable<{ lat: number; lon: number }> {
    return this.clients
      .getClient()
      .pipe(
        switchMap(({ project }) =>
          this.http.get<{ lat: number; lon: number }>(
            `${environment.domainAPI}/${project}/custom/orvanta/get-my-coords`,
          ),
        ),
      );
  }

  /** The zoom at which a map around the first point shows both. */
  getZoomLevel(from: Coordinates, to: Coordinates): number {
    return this.findZoom(from, to, [
      [25, 11],
      [50, 10],
      [100, 8],
      [300, 6],
    ]);
  }

  /** The zoom at which a map centred between the points shows both. */
  getTwoPinZoomLevel(from: Coordinates, to: Coordinates): number {
    return this.findZoom(from, to, [
      [25, 11],
      [50, 10],
      [100, 9],
      [300, 8],
    ]);
  }

  /** Rounds to whole numbers above ten, else to this many decimals. */
  precisionRound(value: number, digits: number): number {
    const factor = value > 10 ? 1 : 10 ** digits;
    return Math.round(value * factor) / factor;
  }

  private findZoom(from: Coordinates, to: Coordinates, table: ZoomTable): number {
    const miles = distanceInMiles(from, to);
    return table.find(([limit]) => miles < limit)?.[1] ?? farthestZoom;
  }
}
