import { Injectable, Injector, inject } from '@angular/core';
import { GeoService } from '@app/core/geo/geo.service';
import { isCollected } from '@app/core/geo/is-collected';
import { LocationSearchProviderKey } from '@app/core/geo/location-search-provider-key';
import { noAddress } from '@app/core/geo/no-address';
import { StartPositionService } from '@app/core/geo/start-position.service';
import { loadOrderTypes } from '@app/pages/order-start/order-types';
import { GeolocationService } from '@app/core/platform/geolocation.service';
import { PlatformService } from '@app/core/platform/platform.service';
import { failureText } from '@app/core/messages/failure-text';
import { ToastService } from '@app/core/messages/toast.service';
import { remembered } from '@app/core/storage/remembered';
import { AddressSearchResult } from '@app/integrations/records/address-search-result';
import { Coordinates } from '@app/integrations/records/coordinates';
import { HandoffType, isSent } from '@app/integrations/records/handoff-type';
import { Location } from '@app/integrations/records/location';
import { AppStore } from '@app/actions/app-store';
import { SetPickupLocations } from '@app/actions/location.actions';
import { BehaviorSubject } from 'rxjs';

const searchByHand = 'Please search manually above by City & State or Zip Code.';

/** What the pages share of the search for a restaurant. */
@Injectable({ providedIn: 'root' })
export class LocationFinderService {
  private readonly injector = inject(Injector);
  private readonly store = inject(AppStore);
  private readonly platform = inject(PlatformService);
  private readonly geolocation = inject(GeolocationService);
  private readonly startPosition = inject(StartPositionService);
  private readonly geo = inject(GeoService);
  private readonly toast = inject(ToastService);

  /** Who finds the addresses; the search bar moves on to the next one when a search fails. */
  locationProvider: LocationSearchProviderKey | null = null;
  /** The last point that was searched around. */
  userCoords: Coordinates | null = null;
  /** The address that was picked last; null once the device's position took its place. */
  addressSearch: AddressSearchResult | null = null;
  /** Restaurants are being looked up. */
  isLoading = false;
  /** The id of the restaurant where an order is being started, else "". */
  locationLoading = '';
  /** The id of the restaurant whose page is being opened, else "". */
  locationOpening = '';
  /** How to go on, for lists that have nothing to show. */
  infoMessage = searchByHand;
  /** The guest wanted the device's position and must be told why it isn't used. */
  isPositionRefused = false;

  /** The device is being asked where it is, because the guest wants it. */
  readonly gettingGeolocation$ = new BehaviorSubject(false);
  readonly geolocationAllowed$ = new BehaviorSubject(this.checkAuthorizedGeoLocation());
  /** How far the restaurants are scrolled, in pixels. */
  readonly listTop$ = new BehaviorSubject(0);
  /** Where the guest ordered last, else where the device was at the start. */
  readonly userCoordinates$ = this.startPosition.userCoordinates$;
  readonly userAddress$ = this.startPosition.userAddress$;

  /** The question for the device's position that still counts; null once the guest gave up on it. */
  private positionRequest: object | null = null;

  constructor() {
    this.store
      .select(({ app }) => app.vendorSetup)
      .subscribe((setup) => {
        if (setup) this.locationProvider = setup.location_search_provider;
      });
  }

  get gettingGeolocation(): boolean {
    return this.gettingGeolocation$.value;
  }

  /** Looks up the restaurants around an address. */
  async searchTextChanged(result: AddressSearchResult): Promise<void> {
    this.stopGettingGeolocation();
    this.isPositionRefused = false;
    this.addressSearch = result;
    const { latitude, longitude } = result.addressComponents ?? {};
    if (latitude && longitude) return this.searchAround({ latitude, longitude });

    const place = await this.geo.geocode(result.formattedAddress ?? '').catch(() => null);
    if (!place || this.addressSearch !== result) return;
    const point = { latitude: place.lat, longitude: place.lng };
    this.addressSearch = {
      ...result,
      addressComponents: { ...noAddress, ...result.addressComponents, ...point },
    };
    this.searchAround(point);
  }

  /** Looks up the restaurants around the device. */
  async getUserLocation(): Promise<void> {
    const request = (this.positionRequest = {});
    this.isPositionRefused = false;
    this.gettingGeolocation$.next(true);
    const position = await this.askDevice();
    if (this.positionRequest !== request) return;

    remembered.mayLocate.set(position ? '1' : '0');
    this.updateGeolocationAllowed(this.checkAuthorizedGeoLocation());
    if (position) {
      this.addressSearch = null;
      this.lookUpRestaurants(position);
    } else {
      this.isPositionRefused = true;
      this.infoMessage = `Your ${this.platform.isNative ? "app's" : "browser's"} geolocation has not been enabled. ${searchByHand}`;
      this.stopGettingGeolocation();
      this.searchAgain();
    }
  }

  /** Looks where the guest looked last, after a reload for example. */
  searchAgain(): void {
    if (this.store.snapshot.location.pickupLocations || this.isLoading) return;
    const point = remembered.searchedPoint.get();
    if (point) this.lookUpRestaurants(point);
  }

  /** For a guest who would rather type than wait. */
  stopGettingGeolocation(): void {
    this.positionRequest = null;
    if (this.gettingGeolocation) this.gettingGeolocation$.next(false);
  }

  checkAuthorizedGeoLocation(): boolean {
    return remembered.mayLocate.get() !== '0';
  }

  updateGeolocationAllowed(isAllowed: boolean): void {
    this.geolocationAllowed$.next(isAllowed);
  }

  /**
   * Starts an order at the restaurant. Who doesn't say how they want it fetches it, if that is possible. A second tap
   * changes nothing; one on another restaurant takes the place of this one.
   */
  async locationSelected(
    location: Location,
    handoffType = isCollected(location) ? HandoffType.loading : HandoffType.delivery,
  ): Promise<void> {
    const { isLive, locationID } = location;
    if (!isLive || this.locationLoading === locationID) return;

    this.locationLoading = locationID;
    try {
      const orderTypes = await loadOrderTypes(this.injector);
      if (isSent(handoffType)) await orderTypes.startDeliveryOrder(location);
      else await orderTypes.startOrder(location, true, handoffType, false);
    } catch (error) {
      this.toast.danger(failureText(error, "We couldn't start your order. Please try again momentarily."));
    } finally {
      if (this.locationLoading === locationID) this.locationLoading = '';
    }
  }

  private searchAround(point: Coordinates): void {
    remembered.searchedPoint.set(point);
    this.lookUpRestaurants(point);
  }

  private lookUpRestaurants(point: Coordinates): void {
    const previous = this.userCoords;
    this.userCoords = point;
    this.isLoading = true;
    this.listTop$.next(0);
    const settle = (hasFailed: boolean) => {
      // Another search took its place.
      if (this.userCoords !== point) return;
      this.isLoading = false;
      if (hasFailed) this.userCoords = previous;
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
      // Browsers often know roughly where they are when they can't tell exactly.
      return this.platform.isNative ? null : this.geolocation.getCurrentPosition().catch(() => null);
    }
  }
}
