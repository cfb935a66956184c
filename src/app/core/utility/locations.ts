import { distanceInMiles } from '@app/core/geo/distance';
import { Coordinates } from '@app/records/coordinates';
import { Location } from '@app/records/location';

type Searchable = Partial<Record<'name' | 'address' | 'city' | 'zip', unknown>>;

/** Finds the locations that have the term in one of their texts. */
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

/** The distance in whole miles, rounded up. */
export function milesBetween(from: Coordinates, to: Coordinates): number {
  return Math.ceil(distanceInMiles(from, to));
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

/** The map's options for the location's pin. Without a picture of the brand, the map uses its own. */
export function locationMarker({ mapIconURL }: Pick<Location, 'mapIconURL'>) {
  return { icon: mapIconURL ? { url: mapIconURL, scaledSize } : undefined };
}
