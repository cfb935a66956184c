import { Map as Drawing, map as createMap } from 'leaflet';
import css from 'leaflet/dist/leaflet.css';
import { groundLayer } from './ground-layer';
import type { MapOptions } from './map';

const style = document.createElement('style');
// What lies on the map goes along when it zooms.
style.textContent = `${css}
  .leaflet-zoom-anim .leaflet-popup-pane > * > * {
    transition: left 0.25s cubic-bezier(0, 0, 0.25, 1), top 0.25s cubic-bezier(0, 0, 0.25, 1);
  }`;
document.head.append(style);

export async function draw(
  element: HTMLElement,
  { disableDefaultUI, gestureHandling }: MapOptions,
): Promise<Drawing> {
  const isStill = gestureHandling === 'none';
  const drawing = createMap(element, {
    attributionControl: false,
    zoomControl: !disableDefaultUI && !isStill,
    dragging: !isStill,
    touchZoom: !isStill,
    scrollWheelZoom: !isStill,
    doubleClickZoom: !isStill,
    keyboard: !isStill,
    minZoom: 3,
    maxZoom: 18,
  });
  element.setAttribute('role', 'region');
  element.setAttribute('aria-label', 'Map');
  new ResizeObserver(() => drawing.invalidateSize()).observe(element);
  drawing.addLayer(await groundLayer(element));
  return drawing;
}
