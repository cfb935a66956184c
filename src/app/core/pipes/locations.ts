import { Coordinates } from '@app/integrations/records/coordinates';
import { Location } from '@app/integrations/records/location';

type Searchable = Partial<Record<'name' | 'address' | 'city' | 'zip', unknown>>;

/** Those with the term in one of their texts. */
export function searchLocations<T extends Searchable>(
  locations: T[] | null | undefined,
  term: string | null | undefined,
): T[] {
  if (!locations || !term) return locations ?? [];
  const wanted = term.toLowerCase();
  return locations.filter(({ name, address, city, zip }) =>
    [name, address, city, zip].some(
      (text) => typeof text === 'string' && text.toLowerCase().includes(wanted),
    ),
  );
}

/** The whole miles from one point to another along the earth's surface, rounded up. */
export function milesBetween(from: Coordinates, to: Coordinates): number {
  const radians = (degrees: number) => (degrees * Math.PI) / 180;
  const earthRadius = 6378137 * 0.000621371;
  const half = (one: number, other: number) => Math.sin(radians(one - other) / 2) ** 2;
  const chord =
    half(from.latitude, to.latitude) +
    half(from.longitude, to.longitude) * Math.cos(radians(from.latitude)) * Math.cos(radians(to.latitude));
  return Math.ceil(2 * earthRadius * Math.asin(Math.sqrt(chord)));
}

export interface PickerColumn<T> {
  name: string;
  options: { text: string; value: T }[];
}

/** The columns of a wheel picker. */
export function locationPicker<T extends { name: string }>(
  locations: T[] | null | undefined,
): PickerColumn<T>[] {
  if (!locations) return [];
  return [{ name: 'location', options: locations.map((value) => ({ text: value.name, value })) }];
}

const size = { width: 60, height: 60 };
const scaledSize = {
  ...size,
  equals: (other: typeof size | null) => other?.width === size.width && other.height === size.height,
};

/** The map's options for the location's pin. */
export function locationMarker({ mapIconURL }: Location) {
  return { icon: { url: mapIconURL ?? '', scaledSize } };
}
