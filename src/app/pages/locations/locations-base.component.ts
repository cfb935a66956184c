/*
 * Keeps the list and the map in step with the pickup locations in the store. The finder runs the
 * searches; when a result reaches the store, showLocations sorts it, derives the map's markers,
 * zoom and center from the sorted list, ends the loading states and has the number of restaurants
 * spoken. Taps on a restaurant go to the finder, which starts an order or tracks the way to the
 * details page. A second subscription, made at the start as well, begins a new order type for
 * certain guests without an order.
 */
import { DestroyRef, Directive, OnInit, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { GeoService } from '@app/core/geo/geo.service';
import { LocationFinderService } from '@app/pages/locations/location-finder.service';
import { LocationsSearchService } from '@app/core/geo/locations-search.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { PageService } from '@app/core/navigation/page.service';
import { restoreBasket } from '@app/core/navigation/restore-basket';
import { PlatformService } from '@app/core/platform/platform.service';
import { SpeechService } from '@app/core/ui/speech.service';
import { Coordinates } from '@app/records/coordinates';
import { Location, slugOf } from '@app/records/location';
import { AppStore } from '@app/actions/app-store';
import { OrderTypeService } from '@app/pages/order-start/order-type.service';
import { Observable, catchError, combineLatest, filter, of, switchMap } from 'rxjs';
import { LocationsPageService } from './locations-page.service';
import { mapSectionOf } from './map-section';
import { MapMarker } from './simple-map/map-marker';

/** Shows the restaurants around the guest in a list and on a map. */
@Directive()
export abstract class LocationsBaseComponent implements OnInit {
  private readonly store = inject(AppStore);
  private readonly route = inject(ActivatedRoute);
  private readonly navigation = inject(NavigationService);
  private readonly pages = inject(PageService);
  private readonly speech = inject(SpeechService);
  private readonly search = inject(LocationsSearchService);
  private readonly geo = inject(GeoService);
  private readonly orderTypes = inject(OrderTypeService);
  private readonly isNative = inject(PlatformService).isNative;
  private readonly page = inject(LocationsPageService);
  private readonly destroyRef = inject(DestroyRef);
  protected readonly finder = inject(LocationFinderService);

  protected readonly displayLocations = signal<Location[]>([]);
  protected readonly markers = signal<MapMarker[]>([]);
  /** The middle of the country, shown until there are restaurants. */
  protected readonly centerLat = signal(39.8283);
  protected readonly centerLong = signal(-98.5795);
  /**
   * The two zooms differ only at first: setMapInfo gives both the same value.
   */
  protected readonly initialZoom = signal(5);
  protected readonly initialZoomMobile = signal(3);
  /** The restaurants are sorted by their distance from this point. */
  protected readonly lat = signal<number | null>(null);
  /**
   * Like the latitude, null until a list with restaurants has been sorted around a known point. A
   * later empty result leaves both as they were.
   */
  protected readonly lng = signal<number | null>(null);

  /** The restaurant of the current order. */
  protected readonly selectedLocation = this.store.selectSignal(({ order }) => order.order?.location ?? null);
  protected readonly displayUser = this.store.selectSignal(({ user }) => user.user);
  protected readonly branding = this.store.selectSignal(({ app }) => app.branding);
  /**
   * Also true while there are no settings yet.
   */
  protected readonly cardEmphasis = this.store.selectSignal(
    ({ app }) => !app.mainSettings || !!app.mainSettings.location_card_emphasis,
  );

  ngOnInit(): void {
    this.pages.initialization('locations', '');
    this.pages.describe('Locations');

    // Null is skipped, but an empty list counts as a result: it ends the loading and is announced
    // as "0 restaurants found".
    this.store
      .select(({ location }) => location.pickupLocations)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((locations) => locations && this.showLocations(locations));
    this.guestsToAsk()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.orderTypes.setNewOrderType(false));
  }

  protected orderNowButtonClicked(location: Location): void {
    // Needs no waiting or catching here, as the finder shows the progress and reports a failure
    // itself.
    this.finder.locationSelected(location);
  }

  protected locationInfoButtonClicked(location: Location): Promise<void> {
    return this.finder.whileOpening(
      location,
      this.navigation.navigateToLocationDetailsPage(slugOf(location)),
    );
  }

  private showLocations(locations: Location[]): void {
    // The chosen address goes before the last searched point. If there is neither, the restaurants
    // keep the order they have in the store.
    const point = this.searchedPoint ?? this.finder.userCoords();
    this.displayLocations.set(point && locations.length ? this.sortLocations(locations, point) : locations);
    // Has to follow the sorting, because it reads the list that is displayed.
    this.setMapInfo(this.displayLocations());
    this.finder.stopLoading();
    this.page.stopLoading();
    const { length } = locations;
    this.speech.say(length === 1 ? '1 restaurant found' : `${length} restaurants found`);
  }

  /** The position of the address that the guest has chosen. */
  private get searchedPoint(): Coordinates | null {
    const { latitude, longitude } = this.finder.addressSearch()?.addressComponents ?? {};
    // An address that hasn't been geocoded yet gives null, so callers can fall back on the
    // finder's point.
    return latitude && longitude ? { latitude, longitude } : null;
  }

  private sortLocations(locations: Location[], point: Coordinates): Location[] {
    this.lat.set(point.latitude);
    this.lng.set(point.longitude);
    // The sorting below isn't given the point, so the distances have to be stored on the
    // restaurants first.
    this.search.storeLocationDistances(locations, point);
    return this.search.sortIndividualLocations(locations);
  }

  private setMapInfo(locations: Location[]): void {
    const section = mapSectionOf(locations, this.searchedPoint, this.finder.userCoords(), this.geo);
    this.markers.set(section.markers);
    this.initialZoom.set(section.zoom);
    this.initialZoomMobile.set(section.zoom);
    // Without a center the map stays where it was, though its markers and zoom have already
    // changed.
    if (!section.center) return;
    this.centerLat.set(section.center.latitude);
    this.centerLong.set(section.center.longitude);
  }

  /** Emits when the brand has sent a guest here from its home page and the guest has no basket. */
  private guestsToAsk(): Observable<unknown> {
    const settings$ = this.store.whenSet(({ app }) => app.mainSettings);
    // Waits for both the fragment and the settings. The basket is restored before the order is
    // looked at, or guests whose order just isn't loaded yet would be asked too. A failed restore
    // becomes null, so that the check still takes place. The order is watched from then on, so
    // this can emit again if it goes away while the page is open.
    return combineLatest([this.route.fragment, settings$]).pipe(
      filter(
        ([fragment, settings]) =>
          fragment === 'home' && settings.automatically_route_to_locations_page && !this.isNative,
      ),
      switchMap(() => restoreBasket(this.store).pipe(catchError(() => of(null)))),
      switchMap(() => this.store.select(({ order }) => order.order)),
      filter((order) => !order),
    );
  }
}
