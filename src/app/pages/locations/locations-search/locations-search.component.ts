import { Component, ElementRef, effect, inject, input, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { GeoService } from '@app/core/geo/geo.service';
import { LocationsSearchService } from '@app/core/geo/locations-search.service';
import { noAddress } from '@app/core/geo/no-address';
import { PlaceSuggestionsDirective } from '@app/core/geo/place-suggestions.directive';
import { MobileService } from '@app/core/mode/mobile.service';
import { NetworkService } from '@app/core/network/network.service';
import { PickedPlace } from '@app/core/platform/maps.service';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { AddressSearchResult } from '@app/records/address-search-result';
import { Coordinates } from '@app/records/coordinates';
import { DeliveryAddress } from '@app/records/delivery-address';
import { AppStore } from '@app/actions/app-store';
import { environment } from '@environments/environment';
import { debounceTime, map, of, switchMap, tap, timer } from 'rxjs';
import { LocationFinderService } from '../location-finder.service';
import { followPositionPermission } from './position-permission';

/** The field in which the guest types a place to search around. */
@Component({
  selector: 'app-locations-search',
  imports: [BusyButtonComponent, PlaceSuggestionsDirective, ReactiveFormsModule],
  templateUrl: './locations-search.component.html',
  styleUrl: './locations-search.component.scss',
})
export class LocationsSearchComponent {
  private readonly store = inject(AppStore);
  private readonly geo = inject(GeoService);
  private readonly search = inject(LocationsSearchService);
  private readonly network = inject(NetworkService);
  protected readonly mobile = inject(MobileService);
  protected readonly finder = inject(LocationFinderService);

  protected readonly form = new FormGroup({
    search: new FormControl(this.finder.addressSearch()?.searchString ?? '', {
      nonNullable: true,
      validators: Validators.required,
    }),
    /** Not shown. It holds the second line of the given address. */
    address2: new FormControl<string | null>(null),
  });
  protected readonly placeOptions = {
    fields: ['address_components', 'formatted_address', 'geometry'],
    types: ['street_number', 'street_address', 'postal_code', 'locality', 'political'],
  };
  protected readonly copyrightPage = environment.openStreetMapCopyright;

  protected readonly areMapsLoaded = this.store.selectSignal(({ app }) => app.googleMapsLoaded);
  protected readonly isGeolocationAllowed = toSignal(this.finder.geolocationAllowed$);
  /** The device hasn't found its position after four seconds. */
  protected readonly isSlow = toSignal(
    this.finder.gettingGeolocation$.pipe(
      switchMap((isGetting) => (isGetting ? timer(4000).pipe(map(() => true)) : of(false))),
    ),
  );

  protected readonly results = signal<AddressSearchResult[]>([]);
  /** The index of the suggestion that the arrow keys have selected. */
  protected readonly activeIndex = signal(-1);
  /** The field shows the searched place, so no suggestions are needed. */
  protected readonly hasSelected = signal(false);
  /** The typed place is being looked up. */
  protected readonly isLocating = signal(false);
  /** Says why there are no suggestions, and what to do. */
  protected readonly hint = signal('');

  protected readonly showGeoDropdown = signal(false);
  protected readonly searchBarClicked = signal(false);
  protected readonly overDropdown = signal(false);

  private searchedText: string | null = null;
  /** The field's text and the searched point from before the device was asked. */
  private setAside: { text: string; point: Coordinates | null } | null = null;
  private readonly field = viewChild<ElementRef<HTMLInputElement>>('field');

  /** Replaces the typed text. */
  readonly guestDeliveryAddress = input<DeliveryAddress | null>();

  constructor() {
    effect(() => {
      const address = this.guestDeliveryAddress();
      if (!address) return;
      const { address1, address2, city, state } = address;
      this.form.setValue({ search: [address1, city, state].join(', '), address2 });
    });

    this.finder.gettingGeolocation$
      .pipe(takeUntilDestroyed())
      .subscribe((isGetting) => (isGetting ? this.clearField() : this.freeField()));

    this.form.valueChanges
      .pipe(
        tap(() => this.hint.set('')),
        debounceTime(500),
        switchMap(() => this.findSuggestions()),
        takeUntilDestroyed(),
      )
      .subscribe((results) => {
        this.results.set(results);
        this.activeIndex.set(-1);
      });

    followPositionPermission(this.finder);
  }

  protected get text(): string {
    return this.form.controls.search.value;
  }

  protected get isGoogle(): boolean {
    return this.finder.locationProvider() === 'google';
  }

  protected get isListOpen(): boolean {
    return !this.isGoogle && !this.hasSelected() && this.results().length > 0;
  }

  protected searchPressed({ currentTarget }: Event): void {
    // Suggestions and hints show while the search has the focus, which Safari's buttons don't take by themselves.
    (currentTarget as HTMLElement).focus();
    this.searchTextChanged();
  }

  /** If no suggestion is given, the typed text is searched. */
  protected async searchTextChanged(result?: AddressSearchResult): Promise<void> {
    const { text } = this;
    if (!result && !text.trim()) return this.field()?.nativeElement.focus();
    this.hasSelected.set(true);
    this.searchedText = text;
    const found = result ?? (await this.locate(text));
    if (text !== this.text) return;
    if (!found) return this.suggestInstead(text);
    this.results.set([]);
    // Closes the phone's keyboard, which covers the restaurants.
    if (this.mobile.isMobile) this.field()?.nativeElement.blur();
    this.finder.searchTextChanged({ ...found, searchString: this.text });
  }

  protected resultSelected(result: AddressSearchResult): void {
    const address2 = this.form.controls.address2.value;
    const addressComponents = result.addressComponents && {
      ...result.addressComponents,
      ...(address2 && { address2 }),
    };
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
      // -1 is the text field.
      const count = this.results().length + 1;
      this.activeIndex.set(((this.activeIndex() + 1 + step + count) % count) - 1);
    } else if (event.key === 'Escape') {
      // Browsers would also empty the field.
      event.preventDefault();
      this.results.set([]);
    } else if (event.key === 'Enter') {
      const active = this.results()[this.activeIndex()];
      if (active) this.resultSelected(active);
      else this.searchTextChanged();
    }
  }

  protected showGeoLocation(): void {
    this.showGeoDropdown.set(!this.text);
  }

  protected hideGeoLocation(): void {
    if (!this.overDropdown()) this.showGeoDropdown.set(false);
  }

  protected useGeoLocation(event: Event): void {
    event.stopPropagation();
    this.finder.getUserLocation();
    this.showGeoDropdown.set(false);
  }

  protected typeInstead(): void {
    this.finder.stopGettingGeolocation();
    setTimeout(() => this.field()?.nativeElement.focus());
  }

  /** Empties the field, which then says that the device is being asked. */
  private clearField(): void {
    const field = this.form.controls.search;
    this.setAside = { text: field.value, point: this.finder.userCoords() };
    field.setValue('');
    field.disable({ emitEvent: false });
  }

  /** Restores the typed text, unless the device has found its position. */
  private freeField(): void {
    const field = this.form.controls.search;
    field.enable({ emitEvent: false });
    if (this.setAside && this.setAside.point === this.finder.userCoords()) field.setValue(this.setAside.text);
    this.setAside = null;
  }

  private async locate(text: string): Promise<AddressSearchResult | null> {
    this.isLocating.set(true);
    try {
      const { lat, lng } = await this.geo.geocode(text);
      return { formattedAddress: null, addressComponents: { ...noAddress, latitude: lat, longitude: lng } };
    } catch {
      return null;
    } finally {
      this.isLocating.set(false);
    }
  }

  /**
   * The maps can't find the text, or their script is missing. The provider of suggestions may still know the
   * place.
   */
  private async suggestInstead(text: string): Promise<void> {
    this.searchedText = null;
    const results = await this.findSuggestions();
    if (text !== this.text) return;
    this.results.set(results);
    if (results.length) return;
    this.hint.set(
      this.areMapsLoaded()
        ? this.nothingFound(text)
        : "We can't look that up right now. Please try again in a moment.",
    );
  }

  private async findSuggestions(): Promise<AddressSearchResult[]> {
    const key = this.finder.locationProvider();
    const { text } = this;
    this.hasSelected.set(!!text && text === this.searchedText);
    if (this.isGoogle || this.hasSelected() || !text.trim()) return [];

    try {
      const results = await this.search.suggest(key, text);
      if (text === this.text && !results.length) this.hint.set(this.nothingFound(text));
      return results;
    } catch {
      // If this search fails, the next one uses another provider.
      if (text === this.text && this.network.networkStatus) {
        this.finder.replaceProvider(key);
      }
      return [];
    }
  }

  private nothingFound(text: string): string {
    return `We couldn't find "${text}". Try a city and state, or a ZIP code.`;
  }
}
