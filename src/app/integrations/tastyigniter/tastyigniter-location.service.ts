import { Injectable, inject } from '@angular/core';
import { currentTime } from '@app/core/time/current-time';
import { Location } from '@app/records/location';
import { PaymentMethodType } from '@app/records/payment-method-type';
import { ProviderError } from '@app/records/provider-error';
import { Observable, map, of } from 'rxjs';
import { inDays } from '../in-days';
import { OloLocationService } from '../olo/olo-location.service';
import { TastyIgniterAPIService } from './tastyigniter-api.service';
import { onlyPickup } from './tastyigniter-location-mapping';
import { TastyIgniterMappingService } from './tastyigniter-mapping.service';
import { TastyIgniterLocation, TastyIgniterResource } from './tastyigniter-records';

/** Restaurants have the same ids at Olo and TastyIgniter. */
@Injectable({ providedIn: 'root' })
export class TastyIgniterLocationService {
  private readonly api = inject(TastyIgniterAPIService);
  private readonly mapping = inject(TastyIgniterMappingService);
  private readonly olo = inject(OloLocationService);

  /** Olo knows more about the restaurants, but not how their guests get what they order here. */
  readonly getLocations = (): Observable<Location[]> =>
    this.olo
      .getListedByOlo(false)
      .pipe(map((locations) => locations.map((location) => ({ ...location, ...onlyPickup }))));

  readonly getLocation = (locationID: string): Observable<Location> =>
    this.api.getRestaurant(locationID).pipe(map(({ data, included }) => this.toLocation(data, included)));

  /** Answers all restaurants, wherever the guest is. */
  readonly getLocationsNear = (
    latitude: number,
    longitude: number,
    miles: number,
    limit: number,
  ): Observable<Location[]> =>
    this.api
      .getNearbyParticipatingRestaurants(latitude, longitude, miles, limit, currentTime(), inDays(7))
      .pipe(map(({ data, included }) => data.map((location) => this.toLocation(location, included))));

  readonly getLocationBySlug = (slug: string): Observable<Location> =>
    this.getLocationsNear(0, 0, 0, 0).pipe(
      map((locations) => {
        const location = locations.find(({ slugURL }) => slugURL === slug);
        if (!location) throw new ProviderError('This restaurant does not exist.');
        return location;
      }),
    );

  /** Orders are sent as paid in cash, so a restaurant that takes no cash can't be ordered from. */
  private toLocation(restaurant: TastyIgniterLocation, included?: TastyIgniterResource[] | null): Location {
    const hours = this.mapping.hoursOf(restaurant, included);
    const location = this.mapping.restaurantToLocation(restaurant, hours);
    const takesCash = !!location.supportedPaymentTypes?.includes(PaymentMethodType.cash);
    return { ...location, isLive: location.isLive && takesCash };
  }

  /** `location` is the id or the slug. */
  getID(location: string): Observable<string> {
    return isNaN(Number(location))
      ? this.getLocationBySlug(location).pipe(map(({ locationID }) => locationID))
      : of(location);
  }
}
