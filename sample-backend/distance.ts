/**
 * Calculates the miles between two positions with the haversine formula.
 */
interface Position {
  latitude: number;
  longitude: number;
}

/** The distance in a straight line. */
export function milesBetween(a: Position, b: Position): number {
  const radians = (degrees: number) => (degrees * Math.PI) / 180;
  const north = Math.sin(radians(b.latitude - a.latitude) / 2);
  const east = Math.sin(radians(b.longitude - a.longitude) / 2);
  const chord = north ** 2 + Math.cos(radians(a.latitude)) * Math.cos(radians(b.latitude)) * east ** 2;
  // 3959 is the Earth's radius in miles, so one degree of latitude comes to about 69.1 miles.
  return 2 * 3959 * Math.asin(Math.sqrt(chord));
}
