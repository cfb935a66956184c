/*
 * Keeps an element in place on the map while subclasses supply `onAdd`, `draw` and `onRemove`.
 * `setMap` waits for the drawing, then calls `onAdd` and `draw`, and zooming calls `draw` again. A
 * subclass gets its pixels from `getProjection`, which depends on `target`.
 */
import type { Map as Drawing, LatLngExpression, Point, ZoomAnimEvent } from 'leaflet';
import type { LatLng } from './lat-lng';
import type { Map } from './map';

export class OverlayView {
  private drawing?: Drawing;
  private isRemoved = false;
  /** The position and zoom at which the map will end, while it zooms. */
  private target: ZoomAnimEvent | null = null;

  onAdd(): void {}
  draw(): void {}
  onRemove(): void {}

  static preventMapHitsFrom(element: HTMLElement): void {
    stop(element, 'click', 'dblclick');
  }

  static preventMapHitsAndGesturesFrom(element: HTMLElement): void {
    stop(element, 'click', 'dblclick', 'wheel', 'mousedown', 'touchstart', 'pointerdown');
  }

  async setMap(map: Map | null): Promise<void> {
    if (!map) {
      this.isRemoved = true;
      // Runs `onRemove` only if `onAdd` has had its turn.
      if (this.drawing) this.onRemove();
      return;
    }
    const drawing = await map.drawing;
    // The overlay may have been removed while the map was loading.
    if (this.isRemoved) return;
    this.drawing = drawing;
    this.onAdd();
    // Positions can't be worked out before the map has a view, so the first `draw` waits for it.
    drawing.whenReady(() => this.draw());
    // `zoomanim` comes as the animation starts, so the element heads for its final position right
    // away.
    drawing.on('zoomanim', (event) => this.drawAt(event));
    drawing.on('viewreset zoomend', () => this.drawAt(null));
  }

  getPanes() {
    // Works from `onAdd` on, as `drawing` is unset before.
    return { floatPane: this.drawing!.getPane('popupPane')! };
  }

  getProjection() {
    return this.drawing && { fromLatLngToDivPixel: (point: LatLng) => this.place(point.toJSON()) };
  }

  private drawAt(target: ZoomAnimEvent | null): void {
    this.target = target;
    this.draw();
  }

  private place(point: LatLngExpression): Point {
    const drawing = this.drawing as Drawing & {
      _latLngToNewLayerPoint(point: LatLngExpression, zoom: number, center: LatLngExpression): Point;
    };
    return this.target
      ? drawing._latLngToNewLayerPoint(point, this.target.zoom, this.target.center)
      : drawing.latLngToLayerPoint(point);
  }
}

function stop(element: HTMLElement, ...events: string[]): void {
  // Listeners on the element and inside it still run, but the map around it doesn't hear the
  // event.
  for (const name of events) element.addEventListener(name, (event) => event.stopPropagation());
}
