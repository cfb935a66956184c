import { Location } from '@app/records/location';

/** A restaurant's pin on the map. */
export interface MapMarker {
  location: Location;
  iconURL?: string | null;
  latitude: number;
  longitude: number;
}
