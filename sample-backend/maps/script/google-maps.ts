import { Autocomplete } from './autocomplete';
import { Geocoder } from './geocoder';
import { LatLng } from './lat-lng';
import { Map } from './map';
import { OverlayView } from './overlay-view';

/** The part of the vendor's `google.maps` that the app uses. */
export const maps = {
  LatLng,
  Map,
  OverlayView,
  Geocoder,
  places: { Autocomplete },
  event: { clearInstanceListeners: (instance: Autocomplete) => instance.stop() },
};
