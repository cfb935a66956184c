import { Injectable, Injector, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { GeoService } from '@app/core/geo/geo.service';
import { LocationSearchProviderKey, nextSearchProvider } from '@app/core/geo/location-search-provider-key';
import { noAddress } from '@app/core/geo/no-address';
import { StartPositionService } from '@app/core/geo/start-position.service';
import { loadOrderTypes } from '@app/pages/order-start/order-types';
import { GeolocationService } from '@app/core/platform/geolocation.service';
import { PlatformService } from '@app/core/platform/platform.service';
import { failureText } from '@app/core/messages/failure-text';
import { ToastService } from '@app/core/messages/toast.service';
import { remembered } from '@app/core/storage/remembered';
import { signalFields } from '@app/core/utility/signal-fields';
import { AddressSearchResult } from '@app/records/address-search-result';
import { Coordinates } from '@app/records/coordinates';
import { HandoffType, isSent } from '@app/records/handoff-type';
import { Location } from '@app/records/location';
import { AppStore } from '@app/actions/app-store';
import { SetPickupLocations } from '@app/actions/location.actions';
import { CurrentMember } from '@app/store/user/current-member';
import { BehaviorSubject } from 'rxjs';

const searchByHand = 'Please search manually above by City & State or Zip Code.';

const start = {
  /** The service that finds typed addresses. */
  locationProvider: null as LocationSearchProviderKey | null,
  /** The last searched point. */
  userCoords: null as Coordinates | null,
  /** The address that the guest chose last; null after a search around the device. */
  addressSearch: null as AddressSearchResult | null,
  /** Restaurants are being looked up. */
  isLoading: false,
  /** The id of the restaurant at which an order is being started; "" if there is none. */
  locationLoading: '',
  /** The id of the restaurant whose page is being opened; "" if there is none. */
  locationOpening: '',
  /** Tells the guest how to go on if a list is empty. */
  infoMessage: searchByHand,
  /** The device refused to give its position when the guest asked for it. */
  isPositionRefused: false,
};

/** The search for a restaurant, which several pages share. */
@Injectable({ providedIn: 'root' })
export class LocationFinderService {
  private readonly injector = inject(Injector);
  private readonly store = inject(AppStore);
  private readonly platform = inject(PlatformService);
  private readonly geolocation = inject(GeolocationService);
  private readonly startPosition = inject(StartPositionService);
  private readonly geo = inject(GeoService);
  private readonly toast = inject(ToastService);

  private readonly search = signalFields(start);
  private readonly change = this.search.change;

  readonly locationProvider = this.search.pick('locationProvider');
  readonly userCoords = this.search.pick('userCoords');
  readonly addressSearch = this.search.pick('addressSearch');
  readonly isLoading = this.search.pick('isLoading');
  readonly locationLoading = this.search.pick('locationLoading');
  readonly locationOpening = this.search.pick('locationOpening');
  readonly infoMessage = this.search.pick('infoMessage');
  readonly isPositionRefused = this.search.pick('isPositionRefused');

  /** What the search is for. */
  readonly searchLabel = computed(() => {
    const isPickedUp = this.setup()?.pickup_provider !== 'none';
    return isPickedUp ? 'Search for a Pickup Location' : 'Search for a Restaurant';
  });
  private readonly setup = this.store.selectSignal(({ app }) => app.vendorSetup);

  /** The guest wants to search around the device, which is being asked for its position. */
  readonly gettingGeolocation$ = new BehaviorSubject(false);
  readonly gettingGeolocation = toSignal(this.gettingGeolocation$, { requireSync: true });
  readonly geolocationAllowed$ = new BehaviorSubject(this.checkAuthorizedGeoLocation());
  /** The scroll position of the list of restaurants, in pixels. */
  readonly listTop$ = new BehaviorSubject(0);
  /** The place of the guest's last order, else the device's position at the start. */
  readonly userCoordinates$ = this.startPosition.userCoordinates$;
  readonly userAddress$ = this.startPosition.userAddress$;

  /** The running request for the device's position; null if the guest no longer wants it. */
  private positionRequest: object | null = null;

  constructor() {
    this.store
      .select(({ app }) => app.vendorSetup)
      .subscribe((setup) => {
        if (setup) this.change({ locationProvider: setup.location_search_provider });
      });
    inject(CurrentMember).gone$.subscribe(() => this.change({ addressSearch: null }));
  }

  /** Looks up the restaurants around an address. */
  async searchTextChanged(result: AddressSearchResult): Promise<void> {
    this.stopGettingGeolocation();
    this.change({ isPositionRefused: false, addressSearch: result });
    const { latitude, longitude } = result.addressComponents ?? {};
    if (latitude && longitude) return this.searchAround({ latitude, longitude });

    const place = await this.geo.geocode(result.formattedAddress ?? '').catch(() => null);
    if (!place || this.addressSearch() !== result) return;
    const point = { latitude: place.lat, longitude: place.lng };
    const addressComponents = { ...noAddress, ...result.addressComponents, ...point };
    this.change({ addressSearch: { ...result, addressComponents } });
    this.searchAround(point);
  }

  /** Looks up the restaurants around the device. */
  async getUserLocation(): Promise<void> {
    const request = (this.positionRequest = {});
    this.change({ isPositionRefused: false });
    this.gettingGeolocation$.next(true);
    const position = await this.askDevice();
    if (this.positionRequest !== request) return;

    remembered.mayLocate.set(position ? '1' : '0');
    this.updateGeolocationAllowed(this.checkAuthorizedGeoLocation());
    if (position) {
      this.change({ addressSearch: null });
      this.searchAround(position);
    } else {
      const owner = this.platform.isNative ? "app's" : "browser's";
      this.change({
        isPositionRefused: true,
        infoMessage: `Your ${owner} geolocation has not been enabled. ${searchByHand}`,
      });
      this.stopGettingGeolocation();
      this.searchAgain();
    }
  }

  /** Searches around the last point again, for example after a reload. */
  searchAgain(): void {
    if (this.store.snapshot.location.pickupLocations || this.isLoading()) return;
    const point = remembered.searchedPoint.get();
    if (point) this.lookUpRestaurants(point);
  }

  /** Called when the guest would rather type than wait. */
  stopGettingGeolocation(): void {
    this.positionRequest = null;
    if (this.gettingGeolocation()) this.gettingGeolocation$.next(false);
  }

  checkAuthorizedGeoLocation(): boolean {
    return remembered.mayLocate.get() !== '0';
  }

  updateGeolocationAllowed(isAllowed: boolean): void {
    this.geolocationAllowed$.next(isAllowed);
  }

  /**
   * Starts an order at the restaurant. If the guest hasn't chosen a handoff, it is a pickup, if that is possible. A
   * second tap is ignored; one on another restaurant replaces this start.
   */
  async locationSelected(location: Location, handoffType = HandoffType.loading): Promise<void> {
    const { isLive, locationID } = location;
    if (!isLive || this.locationLoading() === locationID) return;

    this.change({ locationLoading: locationID });
    try {
      const orderTypes = await loadOrderTypes(this.injector);
      if (isSent(handoffType)) await orderTypes.startDeliveryOrder(location);
      else await orderTypes.startOrder(location, true, handoffType, false);
    } catch (error) {
      this.toast.danger(failureText(error, "We couldn't start your order. Please try again momentarily."));
    } finally {
      if (this.locationLoading() === locationID) this.change({ locationLoading: '' });
    }
  }

  /** Shows that the restaurant's page is being opened until the navigation ends. */
  async whileOpening({ locationID }: Location, navigation: Promise<unknown>): Promise<void> {
    this.change({ locationOpening: locationID });
    try {
      await navigation;
    } finally {
      this.change({ locationOpening: '' });
    }
  }

  /** Called when the restaurants are on the screen. */
  stopLoading(): void {
    this.change({ isLoading: false });
  }

  /** The provider has failed, so the next search uses another one. */
  replaceProvider(failed: LocationSearchProviderKey | null): void {
    this.change({ locationProvider: nextSearchProvider(failed) });
  }

  private searchAround(point: Coordinates): void {
    remembered.searchedPoint.set(point);
    this.lookUpRestaurants(point);
  }

  private lookUpRestaurants(point: Coordinates): void {
    const previous = this.userCoords();
    this.change({ userCoords: point, isLoading: true });
    this.listTop$.next(0);
    const settle = (hasFailed: boolean) => {
      // Another search has started in the meantime.
      if (this.userCoords() !== point) return;
      this.change({ isLoading: false, userCoords: hasFailed ? previous : point });
      this.stopGettingGeolocation();
      if (!hasFailed) return;
      this.toast.danger("We couldn't look up restaurants. Please check your connection and try again.");
    };
    this.store.dispatch(new SetPickupLocations(point)).subscribe({
      complete: () => settle(false),
      error: () => settle(true),
    });
  }

  private async askDevice(): Promise<Coordinates | null> {
    try {
      return await this.geolocation.getCurrentPosition({
        enableHighAccuracy: this.platform.name !== 'ios',
        timeout: 10_000,
      });
    } catch {
      // If a browser can't find the exact position, it often knows a rough one.
      return this.platform.isNative ? null : this.geolocation.getCurrentPosition().catch(() => null);
    }
  }
}
