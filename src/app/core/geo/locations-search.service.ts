import { Injectable, inject } from '@angular/core';
import { PickedPlace } from '@app/core/platform/maps.service';
import { remembered } from '@app/core/storage/remembered';
import { AddressSearchResult } from '@app/records/address-search-result';
import { Coordinates } from '@app/records/coordinates';
import { Location } from '@app/records/location';
import { environment } from '@environments/environment';
import { fromGeocodedPlace, fromNominatimPlace, fromPickedPlace } from './address-search-mapping';
import { AddressSearchProvider, FoundPlace } from './address-search-provider';
import { GeoService } from './geo.service';
import { GoogleGeocodingPlace, GoogleGeocodingProvider } from './google-geocoding-provider';
import { HostedNominatimProvider } from './hosted-nominatim-provider';
import { LocationSearchProviderKey } from './location-search-provider-key';
import { NominatimProvider } from './nominatim-provider';

/** Finds addresses, and remembers for this visit how far the restaurants are from the chosen one. */
@Injectable({ providedIn: 'root' })
export class LocationsSearchService {
  private readonly geo = inject(GeoService);
  private readonly providers: Partial<Record<LocationSearchProviderKey, AddressSearchProvider>> = {
    'google-geo': new GoogleGeocodingProvider(environment.API_KEY_FOR_BROWSER_RELEASE),
    osm: new NominatimProvider(environment.nominatim),
    talvik: new HostedNominatimProvider(),
  };

  /** Undefined for "google", where the address field itself makes the suggestions. */
  getProvider(key: LocationSearchProviderKey | null): AddressSearchProvider | undefined {
    return key ? this.providers[key] : undefined;
  }

  /**
   * Addresses that match the text and can be found on a map. Fails if the provider does, or if there is none.
   */
  async suggest(key: LocationSearchProviderKey | null, text: string): Promise<AddressSearchResult[]> {
    const provider = this.getProvider(key);
    if (!key || !provider) throw new Error('Nobody to ask for addresses.');
    return (await provider.search(text))
      .map((place) => this.addressResultToAddressSearch(key, place))
      .filter((result) => result !== undefined)
      .filter((result) => this.validateAddress(result));
  }

  addressResultToAddressSearch(
    key: LocationSearchProviderKey,
    result: FoundPlace,
  ): AddressSearchResult | undefined {
    if (key === 'google-geo') return this.googleGeoPlaceToAddressSearch(result.raw as GoogleGeocodingPlace);
    if (key === 'osm' || key === 'talvik') return this.osmPlaceToAddressSearch(result);
    return undefined;
  }

  googlePlaceToAddressSearch(place: PickedPlace, typedText: string): AddressSearchResult {
    return fromPickedPlace(place, typedText);
  }

  googleGeoPlaceToAddressSearch(place: GoogleGeocodingPlace): AddressSearchResult {
    return fromGeocodedPlace(place);
  }

  osmPlaceToAddressSearch(place: FoundPlace): AddressSearchResult {
    return fromNominatimPlace(place);
  }

  /** Tells whether the place can be found on a map. */
  validateAddress({ addressComponents }: AddressSearchResult): boolean {
    return !!addressComponents?.latitude && !!addressComponents.longitude;
  }

  /** Stores the distances in miles under the id of each restaurant. */
  storeLocationDistances(locations: Location[], { latitude, longitude }: Coordinates): void {
    for (const { locationID, address } of locations) {
      const miles = this.geo.findDistance(address.latitude, address.longitude, latitude, longitude);
      remembered.distanceTo(locationID).set(this.geo.precisionRound(miles, 1));
    }
  }

  /** Sorts by the distance from the last searched point. Restaurants without one come last. */
  sortIndividualLocations(locations: Location[]): Location[] {
    const miles = new Map(
      locations.map((location) => [location, remembered.distanceTo(location.locationID).get() ?? Infinity]),
    );
    return [...locations].sort((one, other) => miles.get(one)! - miles.get(other)! || 0);
  }
}
