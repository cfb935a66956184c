/*
 * Computes the great-circle distance with the haversine formula, on a sphere.
 */
import { Coordinates } from '@app/records/coordinates';

/** Measured along the earth's surface, as the maps vendor does. */
export function distanceInMiles(from: Coordinates, to: Coordinates): number {
  const radians = (degrees: number) => (degrees * Math.PI) / 180;
  // Metres times miles per metre, about 3963 miles. One degree of latitude is therefore about
  // 69.17 miles.
  const earthRadius = 6378137 * 0.000621371;
  const half = (one: number, other: number) => Math.sin(radians(one - other) / 2) ** 2;
  const chord =
    half(from.latitude, to.latitude) +
    half(from.longitude, to.longitude) * Math.cos(radians(from.latitude)) * Math.cos(radians(to.latitude));
  return 2 * earthRadius * Math.asin(Math.sqrt(chord));
}
