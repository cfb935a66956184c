/*
 * Loads restaurants from Olo and joins them with the brand's content. Records pass through the
 * mapping service first, then through the content service, which adds icons and slugs. Where hours
 * are requested separately, withHours writes them into the location it was given. Failures are
 * treated by weight: missing hours or an unreachable Olo list leave a poorer result, while a
 * failure to load the brand's own list or a single restaurant reaches the caller.
 */
import { Injectable, inject } from '@angular/core';
import { ContentService } from '@app/core/cms/content.service';
import { DirectusService } from '@app/core/cms/directus.service';
import { currentTime } from '@app/core/time/current-time';
import { DeliveryAddress } from '@app/records/delivery-address';
import { DeliveryCheck } from '@app/records/delivery-check';
import { HandoffType } from '@app/records/handoff-type';
import { Location } from '@app/records/location';
import { ProviderError } from '@app/records/provider-error';
import {
  Observable,
  catchError,
  defaultIfEmpty,
  forkJoin,
  map,
  of,
  retry,
  switchMap,
  throwError,
} from 'rxjs';
import { inDays } from '../in-days';
import { knownRestaurant } from '../known-restaurant';
import { OloAPIService } from './olo-api.service';
import { OloMappingService } from './olo-mapping.service';
import { OloDeliveryCheckBody } from './olo-restaurant-records';
import { toOLODateString } from './olo-time';

const minute = 60_000;

/** The brand's restaurants with their content. */
@Injectable({ providedIn: 'root' })
export class OloLocationService {
  private readonly api = inject(OloAPIService);
  private readonly mapping = inject(OloMappingService);
  private readonly directus = inject(DirectusService);
  private readonly content = inject(ContentService);

  /**
   * The brand decides which restaurants are listed, and in which order. Olo's records say what they offer.
   */
  readonly getLocations = (): Observable<Location[]> =>
    forkJoin([this.directus.getLocations(), this.getRestaurants()]).pipe(
      switchMap(([contents, restaurants]) =>
        this.content.getLocationsWithMapIconURL(
          contents.map((content) => {
            // Olo's id is a number and the content's menu_id is text, so 4711 has to become '4711'
            // to match. A restaurant of Olo's that no content names is dropped.
            const restaurant = restaurants.find(({ id }) => String(id) === content.menu_id);
            return restaurant
              ? this.mapping.restaurantToLocation(restaurant)
              : this.mapping.cmsLocationToLocation(content);
          }),
        ),
      ),
    );

  /** Only the restaurants that Olo lists, and in its order. With more than `mostWithHours` the hours are left out. */
  getListedByOlo(includePrivate: boolean, mostWithHours = Infinity): Observable<Location[]> {
    // The limit is inclusive: with mostWithHours at 10, ten locations get their hours and eleven
    // get none. Hours cost one request per location. forkJoin keeps the list's order, but
    // completes without a value for an empty list, which is why defaultIfEmpty ends the chain.
    return this.api.getAllParticipatingRestaurants(includePrivate).pipe(
      switchMap(({ restaurants }) =>
        this.content.getLocationsWithMapIconURL((restaurants ?? []).map(this.mapping.restaurantToLocation)),
      ),
      switchMap((locations) =>
        forkJoin(
          locations.map((location) =>
            (locations.length <= mostWithHours ? this.withHours(location) : of(location)).pipe(
              switchMap((complete) => this.content.getSingleLocationWithSlug(complete)),
            ),
          ),
        ),
      ),
      defaultIfEmpty([]),
    );
  }

  /**
   * Hours come after the mapping because their request needs the location's id and its
   * orderAheadDays.
   */
  readonly getLocation = (locationID: string): Observable<Location> =>
    knownRestaurant(this.api.getRestaurant(locationID)).pipe(
      switchMap((restaurant) =>
        this.content.getLocationWithMapIconURL(this.mapping.restaurantToLocation(restaurant)),
      ),
      switchMap((location) => this.withHours(location)),
      switchMap((location) => this.content.getSingleLocationWithSlug(location)),
    );

  /**
   * getLocation can be handed over by name because it is an arrow function and keeps its this.
   */
  readonly getLocationBySlug = (slug: string): Observable<Location> =>
    this.content.getLocationID(slug).pipe(switchMap(this.getLocation));

  /**
   * No request for hours follows. The hours are those from the calendars in the answer itself, and
   * stay null if it has none.
   */
  readonly getLocationsNear = (
    latitude: number,
    longitude: number,
    miles: number,
    limit: number,
  ): Observable<Location[]> =>
    this.api
      // Yesterday's last opening may still go on.
      .getNearbyParticipatingRestaurants(latitude, longitude, miles, limit, inDays(-1), inDays(7))
      .pipe(
        switchMap(({ restaurants }) =>
          this.content.getLocationsWithMapIconURL((restaurants ?? []).map(this.mapping.restaurantToLocation)),
        ),
      );

  readonly checkForDelivery = (
    locationID: string,
    handoffType: HandoffType,
    timeWanted: Date,
    { address1, city, zipCode }: DeliveryAddress,
  ): Observable<DeliveryCheck> => {
    // An incomplete address fails before Olo is asked. The error arrives through the Observable,
    // so callers handle it like any other failed check.
    if (!address1 || !city || !zipCode) {
      return throwError(() => new ProviderError(incompleteAddress));
    }
    // Any handoff other than delivery is checked as dispatch.
    const body: OloDeliveryCheckBody = {
      handoffmode: handoffType === HandoffType.delivery ? 'delivery' : 'dispatch',
      ...toTimeWanted(timeWanted),
      street: address1,
      city,
      zipcode: zipCode,
    };
    return this.api.checkRestaurantDelivery(locationID, body).pipe(
      map(({ candeliver, message }) => ({
        canDeliver: candeliver,
        failureReason: candeliver ? '' : (message ?? ''),
      })),
    );
  };

  private getRestaurants() {
    // The order of the last two steps matters: retry has to see the error before catchError turns
    // it into a list. A retry starts again from the settings, so there are up to six attempts.
    // With the empty list, getLocations shows its content records as places that take no orders.
    return this.directus.getOloSettings().pipe(
      switchMap((settings) =>
        this.api.getAllParticipatingRestaurants(settings?.show_hidden_locations ?? false),
      ),
      map(({ restaurants }) => restaurants ?? []),
      retry(5),
      // If Olo can't be asked, the brand's own records still show where the restaurants are.
      catchError(() => of([])),
    );
  }

  withHours(location: Location): Observable<Location> {
    // The hours are an extra here. If they can't be loaded or read, the location goes on without
    // them and the callers' chains don't fail.
    return this.api.getRestaurantOperatingHoursForThisWeek(location.locationID, location.orderAheadDays).pipe(
      map(({ calendar }) => this.mapping.getLocationWithHours(location, calendar)),
      catchError(() => of(location)),
    );
  }
}

const incompleteAddress =
  'Something went wrong, this may not be a valid delivery address. Please try your address again or try entering a different address.';

function toTimeWanted(time: Date): Pick<OloDeliveryCheckBody, 'timewantedmode' | 'timewantedutc'> {
  // Whole minutes are compared, so seconds within the current minute don't make an order a later
  // one. At 12:00:10, a wish for 12:00:50 is still asap, and one for 12:01:00 is in advance. A
  // time in the past counts as asap.
  const isLater = Math.floor(time.getTime() / minute) > Math.floor(currentTime().getTime() / minute);
  // The offset 0 writes the time in UTC, as the field's name demands. An asap check sends no time.
  return isLater
    ? { timewantedmode: 'advance', timewantedutc: toOLODateString(time, 0) }
    : { timewantedmode: 'asap' };
}
