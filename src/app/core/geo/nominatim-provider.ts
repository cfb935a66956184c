/*
 * Sends a search text to the service and turns each place in the answer into numeric coordinates
 * and a label, keeping the whole place as `raw`.
 */
import { AddressSearchProvider, FoundPlace, readJson } from './address-search-provider';

export interface NominatimPlace {
  /**
   * Coordinates arrive as text, so `search` converts them with `Number`.
   */
  lat: string;
  lon: string;
  display_name: string;
  address?: Partial<
    Record<
      | 'house_number'
      | 'road'
      | 'city'
      | 'town'
      | 'village'
      | 'municipality'
      | 'county'
      | 'state'
      | 'postcode',
      string
    >
  >;
}

/** Searches OpenStreetMap through a Nominatim service. */
export class NominatimProvider implements AddressSearchProvider {
  constructor(private readonly address: string) {}

  async search(text: string): Promise<FoundPlace[]> {
    // Finds at most ten places, all in the US or Canada.
    const places = await readJson<NominatimPlace[]>(`${this.address}/search`, {
      q: text,
      format: 'json',
      countrycodes: 'us,ca',
      addressdetails: '1',
      dedupe: '1',
      limit: '10',
    });
    return places.map((place) => ({
      latitude: Number(place.lat),
      longitude: Number(place.lon),
      label: place.display_name,
      raw: place,
    }));
  }
}
