/*
 * Keeps the restaurants the guest can see or has chosen, and the addresses and coordinates to
 * search with. Handlers that read return their observable, so a dispatch is done only after the
 * answer has been written, and fails if the reading fails. Answers can arrive in another order
 * than they were asked for, so lookups of one restaurant and searches nearby pass a check that
 * drops overtaken ones. The search for deliveries lives in a file of its own that is loaded when
 * first needed.
 */
import { Injectable, inject } from '@angular/core';
import { LocationService } from '@app/core/providers/location.service';
import { Location, isOpenToGuests } from '@app/records/location';
import { OrderProvider } from '@app/records/providers/order-provider';
import { AppStore } from '@app/actions/app-store';
import {
  SetAddressSearch,
  SetAllPickupLocations,
  SetDeliveryAddress,
  SetDeliveryLocations,
  SetLocation,
  SetLocationByID,
  SetLocationBySlug,
  SetPickupLocations,
  SetStaticLocations,
  SetUserAddress,
  SetUserCoordinates,
  SetUserSavedAddress,
} from '@app/actions/location.actions';
import { LocationContext, LocationStateModel, locationDefaults } from '@app/actions/location-state.model';
import { Action, NgxsOnInit, State } from '@ngxs/store';
import { Observable, catchError, filter, of, retry, switchMap, tap } from 'rxjs';
import { latestOnly } from '../latest-only';
import { onDemand } from '../on-demand';
import { CurrentMember } from '../user/current-member';

@State<LocationStateModel>({ name: 'location', defaults: locationDefaults })
@Injectable()
export class LocationState implements NgxsOnInit {
  private readonly store = inject(AppStore);
  private readonly member = inject(CurrentMember);
  private readonly locationService = inject(LocationService);
  /**
   * onDemand() calls inject(), so it has to run here, while the state is being created, and not
   * inside a handler.
   */
  private readonly deliveries = onDemand(() =>
    import('./delivery-search').then((file) => file.DeliverySearch),
  );
  /**
   * Lookups by id and by slug share this check because both write selectedLocation. Searches
   * nearby have their own, so that neither kind overtakes the other.
   */
  private readonly lookFor = latestOnly();
  private readonly lookNear = latestOnly();

  ngxsOnInit(ctx: LocationContext) {
    // Nobody waits for this list here, so the app goes on starting while it is read.
    this.store.dispatch(new SetStaticLocations());
    // The delivery form would show the member's address to the next person.
    this.member.gone$.subscribe(() => ctx.patchState({ addressSearch: null }));
  }

  @Action(SetLocation)
  setLocation(ctx: LocationContext, { location }: SetLocation) {
    ctx.patchState({ selectedLocation: location });
  }

  @Action(SetLocationByID)
  setLocationByID(ctx: LocationContext, { locationID }: SetLocationByID) {
    return this.showLocation(ctx, locationID, (provider) => provider.getLocation(locationID));
  }

  @Action(SetLocationBySlug)
  setLocationBySlug(ctx: LocationContext, { locationSlug }: SetLocationBySlug) {
    return this.showLocation(ctx, locationSlug, (provider) => provider.getLocationBySlug(locationSlug));
  }

  @Action(SetDeliveryAddress)
  setDeliveryAddress(ctx: LocationContext, { address }: SetDeliveryAddress) {
    ctx.patchState({ deliveryAddress: address });
  }

  @Action(SetPickupLocations)
  setPickupLocations(ctx: LocationContext, { coordinates }: SetPickupLocations) {
    const { latitude, longitude } = coordinates;
    // Has to be taken before asking, so that a later search can overtake this one. An overtaken
    // search ends without changing the list.
    const isLatest = this.lookNear(latitude, longitude);
    // A failed search nearby counts as an empty one, and both lead to the full list. catchError()
    // stands before switchMap(), so a failure of the full list still reaches the caller.
    return this.locationService
      .ask((provider) =>
        provider.getLocationsNear(latitude, longitude, 35, 10).pipe(
          catchError(() => of([])),
          switchMap((near) => (near.length ? of(near) : provider.getLocations(true))),
        ),
      )
      .pipe(
        filter(isLatest),
        tap((locations) =>
          ctx.patchState({
            pickupLocations: locations.filter(({ isPrivate, isHidden }) => !isPrivate && !isHidden),
          }),
        ),
      );
  }

  @Action(SetDeliveryLocations)
  setDeliveryLocations(ctx: LocationContext, action: SetDeliveryLocations) {
    // The context goes along, since nothing is written here. If the file can't be loaded, the
    // action fails with the message from onDemand().
    return this.deliveries((search) => search.find(ctx, action));
  }

  @Action(SetStaticLocations)
  setStaticLocations(ctx: LocationContext) {
    // Up to six requests are made, the first and five retries, before the action fails.
    return this.locationService
      .ask((provider) => provider.getLocations(false).pipe(retry(5)))
      .pipe(tap((locations) => ctx.patchState({ staticLocations: locations.filter(isOpenToGuests) })));
  }

  @Action(SetUserCoordinates)
  setUserCoordinates(ctx: LocationContext, { coordinates }: SetUserCoordinates) {
    ctx.patchState({ userCoordinates: coordinates });
  }

  @Action(SetUserAddress)
  setUserAddress(ctx: LocationContext, { address }: SetUserAddress) {
    ctx.patchState({ userAddress: address });
  }

  @Action(SetUserSavedAddress)
  setUserSavedAddress(ctx: LocationContext, { savedAddress }: SetUserSavedAddress) {
    ctx.patchState({ userSavedAddress: savedAddress });
  }

  @Action(SetAllPickupLocations)
  setAllPickupLocations(ctx: LocationContext) {
    // Private restaurants stay in this list, whereas setPickupLocations() leaves them out as well
    // as the hidden ones.
    return this.locationService
      .ask((provider) => provider.getLocations(false))
      .pipe(
        tap((locations) =>
          ctx.patchState({ pickupLocations: locations.filter(({ isHidden }) => !isHidden) }),
        ),
      );
  }

  @Action(SetAddressSearch)
  setAddressSearch(ctx: LocationContext, { addressSearch }: SetAddressSearch) {
    ctx.patchState({ addressSearch });
  }

  /**
   * Reads one restaurant and makes it the selected one. lookFor() is called while the pipe is
   * built, thus before any answer, so a slow answer for an earlier name can't replace a later
   * choice. If the reading fails, the selection stays as it was.
   */
  private showLocation(
    ctx: LocationContext,
    name: string,
    read: (provider: OrderProvider) => Observable<Location>,
  ): Observable<Location> {
    return this.locationService.ask(read).pipe(
      filter(this.lookFor(name)),
      tap((location) => ctx.patchState({ selectedLocation: location })),
    );
  }
}
