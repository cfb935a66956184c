import { GeoService } from '@app/core/geo/geo.service';
import { Coordinates } from '@app/records/coordinates';
import { Location } from '@app/records/location';
import { MapMarker } from './simple-map/map-marker';

/** The part of the map to show for a list of restaurants. */
export interface MapSection {
  markers: MapMarker[];
  zoom: number;
  /** If null, the map stays where it is. */
  center: Coordinates | null;
}

/**
 * `searched` is the position of the address that the guest has chosen, `position` the last searched point.
 */
export function mapSectionOf(
  locations: Location[],
  searched: Coordinates | null,
  position: Coordinates | null,
  geo: GeoService,
): MapSection {
  const markers = locations.filter(({ isPrivate }) => isPrivate === false).map(toMarker);
  const [first] = markers;
  const last = markers.at(-1);
  if (!last) return { markers, zoom: 10, center: null };

  // If there are few restaurants around, the map shows all of them.
  if (locations.length <= 10) {
    const center = searched ?? position ?? pointOf(first);
    return { markers, zoom: geo.getZoomLevel(center, last), center };
  }
  if (position) {
    return { markers, zoom: geo.getTwoPinZoomLevel(position, first), center: middleOf(first, position) };
  }
  return { markers, zoom: geo.getZoomLevel(first, last), center: pointOf(first) };
}

function toMarker(location: Location): MapMarker {
  const { latitude, longitude } = location.address;
  return { location, iconURL: location.mapIconURL, latitude, longitude };
}

function pointOf({ latitude, longitude }: Coordinates): Coordinates {
  return { latitude, longitude };
}

function middleOf(one: Coordinates, other: Coordinates): Coordinates {
  return {
    latitude: (one.latitude + other.latitude) / 2,
    longitude: (one.longitude + other.longitude) / 2,
  };
}
