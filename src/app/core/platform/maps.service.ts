/// <reference types="google.maps" />
import { Injectable } from '@angular/core';
import { Coordinates } from '@app/records/coordinates';

export type MapOptions = google.maps.MapOptions;
export type GeocodedPlace = google.maps.GeocoderResult;
/** The suggestion that the guest chose in an address field. */
export type PickedPlace = google.maps.places.PlaceResult;
export type PlaceSearchOptions = Pick<google.maps.places.AutocompleteOptions, 'fields' | 'types'>;

export interface MapView {
  show(center: Coordinates, zoom: number): void;
  /** Moves the picture, in pixels. */
  panBy(x: number, y: number): void;
  /** The position of a point within the layer. */
  positionOf(point: Coordinates): { x: number; y: number } | null;
  /** Keeps clicks in the element from the map, and also drags if it `takesGestures`. */
  shield(element: HTMLElement, takesGestures: boolean): void;
  remove(): void;
}

/** Everything that the app does with the maps vendor's script. The script must be loaded before. */
@Injectable({ providedIn: 'root' })
export class MapsService {
  /** The best match comes first. Fails if there is none. */
  async geocode(request: google.maps.GeocoderRequest): Promise<GeocodedPlace[]> {
    return (await new google.maps.Geocoder().geocode(request)).results;
  }

  /** Lets the field suggest places while the guest types. The returned function ends that. */
  suggestPlaces(
    field: HTMLInputElement,
    options: PlaceSearchOptions,
    onPick: (place: PickedPlace) => void,
  ): () => void {
    const suggestions = new google.maps.places.Autocomplete(field, options);
    suggestions.addListener('place_changed', () => onPick(suggestions.getPlace()));
    return () => google.maps.event.clearInstanceListeners(suggestions);
  }

  /**
   * Draws a map, and moves the layer with its contents onto it. `onMove` is called when their positions have
   * changed.
   */
  createMap(canvas: HTMLElement, layer: HTMLElement, options: MapOptions, onMove: () => void): MapView {
    const { maps } = google;
    const map = new maps.Map(canvas, options);
    const overlay = new maps.OverlayView();
    overlay.onAdd = () => overlay.getPanes()!.floatPane.append(layer);
    overlay.draw = onMove;
    overlay.onRemove = () => layer.remove();
    overlay.setMap(map);

    return {
      show({ latitude, longitude }, zoom) {
        map.setCenter({ lat: latitude, lng: longitude });
        map.setZoom(zoom);
      },
      panBy: (x, y) => map.panBy(x, y),
      positionOf: (point) => overlay.getProjection()?.fromLatLngToDivPixel(toLatLng(point)) ?? null,
      shield: (element, takesGestures) =>
        takesGestures
          ? maps.OverlayView.preventMapHitsAndGesturesFrom(element)
          : maps.OverlayView.preventMapHitsFrom(element),
      remove: () => overlay.setMap(null),
    };
  }
}

function toLatLng({ latitude, longitude }: Coordinates): google.maps.LatLng {
  return new google.maps.LatLng(latitude, longitude);
}
