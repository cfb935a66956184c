/*
 * Looks for restaurants near the guest, adds the preferred one, and asks for each open one whether
 * couriers or its own drivers reach the address. The answers are merged into one way of delivery
 * per restaurant, and the result goes both to the caller and into the location slice. The search
 * fails if there is no restaurant, if none delivers, or if none of those asked could answer.
 */
import { Injectable, inject } from '@angular/core';
import { LocationService } from '@app/core/providers/location.service';
import { DeliveryAddress } from '@app/records/delivery-address';
import { DeliveryCheck } from '@app/records/delivery-check';
import { HandoffType } from '@app/records/handoff-type';
import { Location, isOpenToGuests } from '@app/records/location';
import { ProviderError } from '@app/records/provider-error';
import { OrderProvider } from '@app/records/providers/order-provider';
import { LocationContext } from '@app/actions/location-state.model';
import { SetDeliveryLocations } from '@app/actions/location.actions';
import { Observable, catchError, forkJoin, map, of, switchMap, tap } from 'rxjs';
import { calculateTimeWanted, deliversNow } from './time-wanted';

interface Check extends DeliveryCheck {
  /** Set if the restaurant couldn't be asked. */
  error?: unknown;
}

/**
 * Shared as one object on purpose: checkDelivery recognizes a way that was never asked about by
 * comparing with it. A failed request gets a copy, so the two can be told apart.
 */
const notOffered: Check = { canDeliver: false, failureReason: '' };

/** Finds restaurants that deliver to the guest. */
@Injectable({ providedIn: 'root' })
export class DeliverySearch {
  private readonly locationService = inject(LocationService);

  find(ctx: LocationContext, search: SetDeliveryLocations): Observable<Location[]> {
    const { coordinates, milesRadius, address, preferredID } = search;
    const { latitude, longitude } = coordinates;
    // The caller gets private restaurants too, while the slice receives the list without them.
    return this.locationService
      .ask((provider) =>
        provider.getLocationsNear(latitude, longitude, milesRadius, 10).pipe(
          switchMap((near) => withPreferred(provider, near, preferredID)),
          switchMap((asked) => {
            // If restaurants were found but none is open to guests, the result is an empty list
            // and not an error.
            if (asked.length) return checkDelivery(provider, asked.filter(isOpenToGuests), address);
            // Clears the results of an earlier search before failing, so they don't stay on
            // display.
            ctx.patchState({ deliveryLocations: [] });
            throw new ProviderError('There are no locations near you.');
          }),
        ),
      )
      .pipe(
        tap((locations) =>
          ctx.patchState({ deliveryLocations: locations.filter(({ isPrivate }) => !isPrivate) }),
        ),
      );
  }
}

/** The restaurant that the guest prefers may deliver although it isn't among the nearest. */
function withPreferred(provider: OrderProvider, near: Location[], id?: string): Observable<Location[]> {
  // The preferred restaurant is added once at most, and at the end of the list. If it can't be
  // read, the search goes on with the nearest ones.
  if (!id || near.some(({ locationID }) => locationID === id)) return of(near);
  return provider.getLocation(id).pipe(
    map((preferred) => [...near, preferred]),
    catchError(() => of(near)),
  );
}

/**
 * Marks the restaurants that deliver to the address. If none does, it fails with the vendor's first reason.
 */
function checkDelivery(
  provider: OrderProvider,
  locations: Location[],
  address: DeliveryAddress,
): Observable<Location[]> {
  // Needed because forkJoin completes without a value when it gets an empty list, and the caller
  // would never receive a result.
  if (!locations.length) return of([]);

  const check = (
    location: Location,
    handoffType: HandoffType.delivery | HandoffType.dispatch,
    isOffered: boolean,
  ): Observable<Check> => {
    if (!isOffered) return of(notOffered);
    const timeWanted = calculateTimeWanted(location, handoffType);
    // The error is kept as a value here, because forkJoin fails as a whole as soon as one of its
    // requests does.
    return provider
      .checkForDelivery(location.locationID, handoffType, timeWanted, address)
      .pipe(catchError((error: unknown) => of({ ...notOffered, error })));
  };

  // Each restaurant yields a pair, couriers first and own drivers second. A way without hours is
  // not asked about, even if it is supported.
  const checks = locations.map((location) => {
    const { supportsDelivery, deliveryHours, supportsDispatch, dispatchHours } = location;
    return forkJoin([
      check(location, HandoffType.dispatch, supportsDispatch && !!dispatchHours?.length),
      check(location, HandoffType.delivery, supportsDelivery && !!deliveryHours?.length),
    ]);
  });
  return forkJoin(checks).pipe(
    map((answers) => {
      // Ways that were never asked about don't count. With two requests, one failed and one
      // declined, the search goes on to the declined one's reason; with both failed, the first
      // error is thrown. The length is checked because every() is also true for an empty list.
      const asked = answers.flat().filter((answer) => answer !== notOffered);
      // One restaurant that can't be asked must not fail the whole search.
      if (asked.length && asked.every((answer) => 'error' in answer)) throw asked[0].error;
      if (!answers.flat().some(({ canDeliver }) => canDeliver)) {
        // Empty reasons are skipped: '' for couriers and 'Too far' for drivers gives 'Too far'.
        // The fixed text is used if no reason is left.
        const reasons = answers.flat().map(({ failureReason }) => failureReason);
        throw new ProviderError(reasons.find(Boolean) ?? 'Delivery not available');
      }
      // forkJoin keeps the order of its inputs, so the index finds the right pair. Restaurants
      // that don't deliver stay in the list with canDeliver set to false.
      return locations.map((location, index) => {
        const [dispatch, delivery] = answers[index];
        return broughtBy(location, delivery.canDeliver, dispatch.canDeliver);
      });
    }),
  );
}

/** Of the restaurant's own drivers and its couriers, only those stay who bring the order, at best now. */
function broughtBy(location: Location, doDriversCome: boolean, doCouriersCome: boolean): Location {
  const drivers = { ...location, canDeliver: doDriversCome, supportsDispatch: false };
  const couriers = { ...location, canDeliver: doCouriersCome, supportsDelivery: false };
  // With neither way available, the drivers' version is returned, whose canDeliver is false.
  if (!doDriversCome || !doCouriersCome) return doCouriersCome ? couriers : drivers;
  // Both ways work here. The restaurant's own drivers are preferred, unless couriers deliver now
  // and the drivers don't.
  return deliversNow(couriers) && !deliversNow(drivers) ? couriers : drivers;
}
