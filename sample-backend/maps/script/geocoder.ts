/*
 * Sends questions to the backend's address search and reshapes the answers into the vendor's
 * result format. Searches by text and by position both pass through `ask` and `toFoundPlace`.
 * `Geocoder` wraps them, while the autocomplete calls `findPlaces` directly.
 */
import { LatLng } from './lat-lng';

interface Place {
  lat: string;
  lon: string;
  address: Record<'house_number' | 'road' | 'city' | 'state' | 'postcode' | 'country', string | undefined>;
}

export type FoundPlace = ReturnType<typeof toFoundPlace>;

export class Geocoder {
  /**
   * A location takes precedence over an address. Only the search by text can come back empty, and
   * that becomes an error here, whereas `findPlaces` itself returns an empty array.
   */
  async geocode(request: { address?: string; location?: { lat: number; lng: number } }) {
    const results = request.location
      ? [await findNearest(request.location)]
      : await findPlaces(request.address ?? '');
    if (!results.length) throw new Error('GEOCODER_GEOCODE: ZERO_RESULTS');
    return { results };
  }
}

export async function findPlaces(text: string): Promise<FoundPlace[]> {
  // The search knows houses, but no apartments.
  const apartment = /#(\w+)/.exec(text)?.[1];
  // "12 Main St #4B" is searched without "#4B", and `4B` is put back into every result.
  const places = await ask<Place[]>('search', { q: text.replace(/#\w+/, '') });
  return places.map((place) => toFoundPlace(place, apartment));
}

async function findNearest({ lat, lng }: { lat: number; lng: number }): Promise<FoundPlace> {
  return toFoundPlace(await ask<Place>('reverse', { lat: String(lat), lon: String(lng) }));
}

async function ask<T>(question: string, query: Record<string, string>): Promise<T> {
  const address = new URL(`/api/geocoder/${question}?${new URLSearchParams(query)}`, document.baseURI);
  return (await fetch(address)).json();
}

function toFoundPlace({ lat, lon, address }: Place, apartment?: string) {
  const { house_number, road, city, state, postcode, country } = address;
  // Missing parts drop out. Without house number, road and apartment the street is an empty
  // string, which the filter below removes, so the address starts with the city.
  const street = [house_number, road, apartment && `#${apartment}`].filter(Boolean).join(' ');
  // Gives an empty array for a missing name, so that spreading it adds nothing. The autocomplete
  // relies on this when it looks for a `route`.
  const component = (name: string | undefined, ...types: string[]) =>
    name ? [{ long_name: name, short_name: name, types }] : [];
  return {
    formatted_address: [street, city, `${state} ${postcode}`, country?.replace('United States', 'USA')]
      .filter(Boolean)
      .join(', '),
    address_components: [
      ...component(apartment, 'subpremise'),
      ...component(house_number, 'street_number'),
      ...component(road, 'route'),
      ...component(city, 'locality', 'political'),
      ...component(state, 'administrative_area_level_1', 'political'),
      ...component(country, 'country', 'political'),
      ...component(postcode, 'postal_code'),
    ],
    geometry: { location: new LatLng(Number(lat), Number(lon)) },
  };
}
