import { Injectable, inject } from '@angular/core';
import { LocationService } from '@app/core/providers/location.service';
import { AppStore } from '@app/store/catalogue/app-store';
import {
  SetAddressSearch,
  SetDeliveryAddress,
  SetLocation,
  SetStaticLocations,
  SetUserAddress,
  SetUserCoordinates,
  SetUserSavedAddress,
} from '@app/store/catalogue/location.actions';
import {
  LocationContext,
  LocationStateModel,
  locationDefaults,
} from '@app/store/catalogue/location-state.model';
import { Action, NgxsOnInit, State } from '@ngxs/store';
import { EMPTY, retry, switchMap, tap } from 'rxjs';

@State<LocationStateModel>({ name: 'location', defaults: locationDefaults })
@Injectable()
export class LocationState implements NgxsOnInit {
  private readonly store = inject(AppStore);
  private readonly locationService = inject(LocationService);

  ngxsOnInit() {
    this.store.dispatch(new SetStaticLocations());
  }

  @Action(SetStaticLocations)
  setStaticLocations(ctx: LocationContext) {
    return this.locationService.getService().pipe(
      switchMap((provider) => provider?.getLocations(false).pipe(retry(5)) ?? EMPTY),
      tap((locations) =>
        ctx.patchState({
          staticLocations: locations.filter((location) => location.isLive && !location.isHidden),
        }),
      ),
    );
  }

  @Action(SetLocation)
  setLocation(ctx: LocationContext, { location }: SetLocation) {
    ctx.patchState({ selectedLocation: location });
  }

  @Action(SetDeliveryAddress)
  setDeliveryAddress(ctx: LocationContext, { address }: SetDeliveryAddress) {
    ctx.patchState({ deliveryAddress: address });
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

  @Action(SetAddressSearch)
  setAddressSearch(ctx: LocationContext, { addressSearch }: SetAddressSearch) {
    ctx.patchState({ addressSearch });
  }
}
