import { Injectable, inject } from '@angular/core';
import { PickedPlace } from '@app/core/platform/maps.service';
import { remembered } from '@app/core/storage/remembered';
import { AddressSearchResult } from '@app/integrations/records/address-search-result';
import { Coordinates } from '@app/integrations/records/coordinates';
import { Location } from '@app/integrations/records/location';
import { environment } from '@environments/environment';
import { fromGeocodedPlace, fromNominatimPlace, fromPickedPlace } from './address-search-mapping';
import { AddressSearchProvider, FoundPlace } from './address-search-provider';
import { GeoService } from './geo.service';
import { GoogleGeocodingPlace, GoogleGeocodingProvider } from './google-geocoding-provider';
import { HostedNominatimProvider } from './hosted-nominatim-provider';
import { LocationSearchProviderKey } from './location-search-provider-key';
import { NominatimProvider } from './nominatim-provider';

/** Finds addresses, and keeps for this visit how far the restaurants are from the one that was picked. */
@Injectable({ providedIn: 'root' })
export class LocationsSearchService {
  private readonly geo = inject(GeoService);
  private readonly providers: Partial<Record<LocationSearchProviderKey, AddressSearchProvider>> = {
    'google-geo': new GoogleGeocodingProvider(environment.API_KEY_FOR_BROWSER_RELEASE),
    osm: new NominatimProvider(environment.nominatim),
    talvik: new HostedNominatimProvider(),
  };

  /** None for "google": there the address field makes the suggestions itself. */
  getProvider(key: LocationSearchProviderKey | null): AddressSearchProvider | undefined {
    return key ? this.providers[key] : undefined;
  }

  /** What the text may mean, as far as it can be found on a map. Fails where the provider does or there is none. */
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

  /** Whether the place can be found on a map. */
  validateAddress({ addressComponents }: AddressSearchResult): boolean {
    return !!addressComponents?.latitude && !!addressComponents.longitude;
  }

  /** In miles, under the bare id of each restaurant; "0" where the distance isn't known. */
  storeLocationDistances(locations: Location[], { latitude, longitude }: Coordinates): void {
    for (const { locationID, address } of locations) {
      const miles = this.geo.findDistance(address.latitude, address.longitude, latitude, longitude);
      const rounded = this.geo.precisionRound(miles, 1);
      remembered.distanceTo(locationID).set(rounded < 9999 ? rounded : 0);
    }
  }

  /** By whole miles from the last searched point, those without a distance last. */
  sortIndividualLocations(locations: Location[]): Location[] {
    const miles = new Map(locations.map((location) => [location, readWholeMiles(location)]));
    return [...locations].sort((one, other) => miles.get(one)! - miles.get(other)! || 0);
  }
}

function readWholeMiles({ locationID }: Location): number {
  return Math.floor(remembered.distanceTo(locationID).get() ?? Infinity);
}
