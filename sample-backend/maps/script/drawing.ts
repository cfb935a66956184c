/*
 * Builds a Leaflet map from the vendor's options. Loading the module puts Leaflet's styles into
 * the page once, before any map is made. `draw` resolves only after the ground layer has loaded
 * and been added.
 */
import { Browser, control, Map as Drawing, map as createMap } from 'leaflet';
import css from 'leaflet/dist/leaflet.css';
import { groundLayer } from './ground-layer';

export interface MapOptions {
  disableDefaultUI?: boolean;
  gestureHandling?: string | null;
  zoomControl?: boolean | null;
  scaleControl?: boolean | null;
}

const style = document.createElement('style');
// Elements on the map move with it when it zooms.
style.textContent = `${css}
  .leaflet-zoom-anim .leaflet-popup-pane > * > * {
    transition: left 0.25s cubic-bezier(0, 0, 0.25, 1), top 0.25s cubic-bezier(0, 0, 0.25, 1);
  }`;
document.head.append(style);

export async function draw(
  element: HTMLElement,
  { disableDefaultUI, gestureHandling, zoomControl, scaleControl }: MapOptions,
): Promise<Drawing> {
  const isStill = gestureHandling === 'none';
  // In this mode a page can be scrolled past the map without moving it.
  const isCooperative = gestureHandling === 'cooperative';
  // An explicit `zoomControl` wins, even on a still map, while null or undefined falls back to the
  // other two options. Cooperative mode turns off zooming by wheel everywhere, but dragging only
  // on mobile browsers.
  const drawing = createMap(element, {
    attributionControl: false,
    zoomControl: zoomControl ?? (!disableDefaultUI && !isStill),
    dragging: !isStill && !(isCooperative && Browser.mobile),
    touchZoom: !isStill,
    scrollWheelZoom: !isStill && !isCooperative,
    doubleClickZoom: !isStill,
    keyboard: !isStill,
    minZoom: 3,
    maxZoom: 18,
  });
  if (scaleControl) {
    control.scale().addTo(drawing);
  }
  element.setAttribute('role', 'region');
  element.setAttribute('aria-label', 'Map');
  // Leaflet remembers the size of its element, so without this a resized map would keep the old
  // one.
  new ResizeObserver(() => drawing.invalidateSize()).observe(element);
  drawing.addLayer(await groundLayer(element));
  return drawing;
}
