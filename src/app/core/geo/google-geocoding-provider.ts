/*
 * Searches addresses through Google's geocoding web service and reduces each result to a
 * `FoundPlace`. The complete record travels along as `raw`, from which `fromGeocodedPlace()` later
 * builds the address.
 */
import { environment } from '@environments/environment';
import { AddressSearchProvider, FoundPlace, readJson } from './address-search-provider';

/** A place in the format of the web service, which gives the position as plain numbers. */
export interface GoogleGeocodingPlace {
  formatted_address: string;
  address_components: { long_name: string; short_name: string; types: string[] }[];
  geometry: { location: { lat: number; lng: number } };
}

interface Answer {
  status: string;
  results: GoogleGeocodingPlace[];
}

export class GoogleGeocodingProvider implements AddressSearchProvider {
  constructor(private readonly key: string) {}

  async search(text: string): Promise<FoundPlace[]> {
    const { status, results } = await readJson<Answer>(environment.googleGeocoder, {
      address: text,
      key: this.key,
      region: 'us',
    });
    // `readJson()` has already refused a bad HTTP status, but the service also reports failures
    // inside a successful answer. Finding nothing is no failure and must not throw.
    if (status !== 'OK' && status !== 'ZERO_RESULTS') {
      throw new Error(`The address search answered "${status}".`);
    }
    return results.map((place) => ({
      latitude: place.geometry.location.lat,
      longitude: place.geometry.location.lng,
      label: place.formatted_address,
      raw: place,
    }));
  }
}
