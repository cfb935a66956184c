import { Component, ElementRef, effect, inject, input, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { GeoService } from '@app/core/geo/geo.service';
import { LocationFinderService } from '@app/pages/locations/location-finder.service';
import { nextSearchProvider } from '@app/core/geo/location-search-provider-key';
import { LocationsSearchService } from '@app/core/geo/locations-search.service';
import { noAddress } from '@app/core/geo/no-address';
import { PlaceSuggestionsDirective } from '@app/core/geo/place-suggestions.directive';
import { MobileService } from '@app/core/mode/mobile.service';
import { NetworkService } from '@app/core/network/network.service';
import { GeolocationService, LocationPermission } from '@app/core/platform/geolocation.service';
import { PickedPlace } from '@app/core/platform/maps.service';
import { PlatformService } from '@app/core/platform/platform.service';
import { AddressSearchResult } from '@app/integrations/records/address-search-result';
import { DeliveryAddress } from '@app/integrations/records/delivery-address';
import { AppStore } from '@app/store/catalogue/app-store';
import { environment } from '@environments/environment';
import { debounceTime, filter, map, of, switchMap, tap, timer } from 'rxjs';

/** Where the guest says around which place to look for restaurants. */
@Component({
  selector: 'app-locations-search',
  imports: [PlaceSuggestionsDirective, ReactiveFormsModule],
  templateUrl: './locations-search.component.html',
  styleUrl: './locations-search.component.scss',
})
export class LocationsSearchComponent {
  private readonly store = inject(AppStore);
  private readonly geo = inject(GeoService);
  private readonly search = inject(LocationsSearchService);
  private readonly network = inject(NetworkService);
  private readonly isNative = inject(PlatformService).isNative;
  protected readonly mobile = inject(MobileService);
  protected readonly finder = inject(LocationFinderService);

  protected readonly form = new FormGroup({
    search: new FormControl(this.finder.addressSearch?.searchString ?? '', {
      nonNullable: true,
      validators: Validators.required,
    }),
    /** Not shown: the second line of the host's address. */
    address2: new FormControl<string | null>(null),
  });
  protected readonly placeOptions = {
    fields: ['address_components', 'formatted_address', 'geometry'],
    types: ['street_number', 'street_address', 'postal_code', 'locality', 'political'],
  };
  protected readonly copyrightPage = environment.openStreetMapCopyright;

  protected readonly areMapsLoaded = this.store.selectSignal(({ app }) => app.googleMapsLoaded);
  protected readonly isGeolocationAllowed = toSignal(this.finder.geolocationAllowed$);
  /** The device takes its time. */
  protected readonly isSlow = toSignal(
    this.finder.gettingGeolocation$.pipe(
      switchMap((isGetting) => (isGetting ? timer(4000).pipe(map(() => true)) : of(false))),
    ),
  );

  protected results: AddressSearchResult[] = [];
  /** The suggestion that the arrow keys have reached. */
  protected activeIndex = -1;
  protected fullAddress: AddressSearchResult | null = null;
  /** The field shows the chosen address, so there is nothing more to suggest. */
  protected hasSelected = false;
  /** Why there is nothing to choose from, and what to do. */
  protected hint = '';

  protected showGeoDropdown = false;
  protected searchBarClicked = false;
  protected overDropdown = false;

  private readonly field = viewChild<ElementRef<HTMLInputElement>>('field');

  /** Takes the place of what the guest has typed. */
  readonly guestDeliveryAddress = input<DeliveryAddress | null>();

  constructor() {
    effect(() => {
      const address = this.guestDeliveryAddress();
      if (!address) return;
      const { address1, address2, city, state } = address;
      this.form.setValue({ search: [address1, city, state].join(', '), address2 });
    });

    const field = this.form.controls.search;
    this.finder.gettingGeolocation$.pipe(takeUntilDestroyed()).subscribe((isGetting) => {
      if (isGetting) field.setValue('');
      field[isGetting ? 'disable' : 'enable']({ emitEvent: false });
    });

    this.form.valueChanges
      .pipe(
        debounceTime(500),
        switchMap(() => this.findSuggestions()),
        takeUntilDestroyed(),
      )
      .subscribe((results) => {
        this.results = results;
        this.activeIndex = -1;
      });

    inject(GeolocationService)
      .followPermission()
      .pipe(
        tap((permission) => {
          if (permission !== 'granted' && permission !== 'unknown') this.finder.searchAgain();
        }),
        // On the web, an earlier refusal is explained to guests who ask for their position.
        filter((permission, index) => permission !== 'denied' || index > 0 || this.isNative),
        takeUntilDestroyed(),
      )
      .subscribe((permission) => this.usePermission(permission));
  }

  protected get text(): string {
    return this.form.controls.search.value;
  }

  protected get isGoogle(): boolean {
    return this.finder.locationProvider === 'google';
  }

  protected get isListOpen(): boolean {
    return !this.isGoogle && !this.hasSelected && this.results.length > 0;
  }

  /** Without a result, the typed text is what the guest means. */
  protected async searchTextChanged(result?: AddressSearchResult): Promise<void> {
    if (result) {
      this.fullAddress = result;
    } else {
      const { text } = this;
      if (!text.trim()) return this.field()?.nativeElement.focus();
      const point = await this.geo.geocode(text).catch(() => null);
      if (text !== this.text) return;
      this.hint = point ? '' : this.nothingFound(text);
      if (!point) return;
      const addressComponents = { ...noAddress, latitude: point.lat, longitude: point.lng };
      this.fullAddress = { formattedAddress: null, addressComponents };
    }
    this.results = [];
    // Makes room for the restaurants, where the keyboard covers them.
    if (this.mobile.isMobile) this.field()?.nativeElement.blur();
    this.finder.searchTextChanged({ ...this.fullAddress, searchString: this.text });
  }

  protected resultSelected(result: AddressSearchResult): void {
    const address2 = this.form.controls.address2.value;
    const addressComponents = result.addressComponents && {
      ...result.addressComponents,
      ...(address2 && { address2 }),
    };
    this.hasSelected = true;
    this.form.controls.search.setValue(result.formattedAddress ?? '');
    this.searchTextChanged({ ...result, addressComponents });
  }

  protected placeChanged(place: PickedPlace): void {
    if (!place.address_components) return;
    const result = this.search.googlePlaceToAddressSearch(place, this.text);
    this.form.controls.search.setValue(result.formattedAddress ?? '');
    this.searchTextChanged(result);
  }

  protected press(event: KeyboardEvent): void {
    const step = { ArrowDown: 1, ArrowUp: -1 }[event.key];
    if (step && this.isListOpen) {
      event.preventDefault();
      // Beyond either end lies the field itself.
      const count = this.results.length + 1;
      this.activeIndex = ((this.activeIndex + 1 + step + count) % count) - 1;
    } else if (event.key === 'Escape') {
      this.results = [];
    } else if (event.key === 'Enter') {
      const active = this.results[this.activeIndex];
      if (active) this.resultSelected(active);
      else this.searchTextChanged();
    }
  }

  protected showGeoLocation(): void {
    this.showGeoDropdown = !this.text;
  }

  protected hideGeoLocation(): void {
    if (!this.overDropdown) this.showGeoDropdown = false;
  }

  protected useGeoLocation(event: Event): void {
    event.stopPropagation();
    this.finder.getUserLocation();
    this.showGeoDropdown = false;
  }

  protected typeInstead(): void {
    this.finder.stopGettingGeolocation();
    setTimeout(() => this.field()?.nativeElement.focus());
  }

  private async findSuggestions(): Promise<AddressSearchResult[]> {
    const key = this.finder.locationProvider;
    const { text } = this;
    this.hint = '';
    this.hasSelected = !!text && text === this.fullAddress?.formattedAddress;
    if (this.isGoogle || this.hasSelected || !text.trim()) return [];

    try {
      const places = await this.search.getProvider(key)!.search(text);
      const results = places
        .map((place) => this.search.addressResultToAddressSearch(key!, place)!)
        .filter((result) => this.search.validateAddress(result));
      if (text === this.text && !results.length) this.hint = this.nothingFound(text);
      return results;
    } catch {
      // The next text is searched elsewhere.
      if (text === this.text && this.network.networkStatus) {
        this.finder.locationProvider = nextSearchProvider(key);
      }
      return [];
    }
  }

  private nothingFound(text: string): string {
    return `We couldn't find "${text}". Try a city and state, or a ZIP code.`;
  }

  private usePermission(permission: LocationPermission | 'unknown'): void {
    const isUnknownOnTheWeb = permission === 'unknown' && !this.isNative;
    if (permission === 'granted' || isUnknownOnTheWeb) {
      if (permission === 'granted') this.finder.updateGeolocationAllowed(true);
      if (!this.store.snapshot.location.pickupLocations) this.finder.getUserLocation();
    } else if (permission === 'denied' || permission === 'unknown') {
      this.finder.updateGeolocationAllowed(false);
    }
  }
}
