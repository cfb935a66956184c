/*
 * Queues moves until the drawing has loaded. The setters store their values at once, and `show`
 * passes on the latest of them in one `setView`.
 */
import type { Map as Drawing } from 'leaflet';
import type { MapOptions } from './drawing';

export class Map {
  readonly drawing: Promise<Drawing>;
  private center = { lat: 0, lng: 0 };
  private zoom = 1;
  private change: Promise<unknown> | null = null;

  constructor(element: HTMLElement, options: MapOptions = {}) {
    // Importing on demand means that Leaflet loads only when a map is created.
    this.drawing = import('./drawing').then(({ draw }) => draw(element, options));
  }

  setCenter(center: { lat: number; lng: number }): void {
    this.center = center;
    this.show();
  }

  setZoom(zoom: number): void {
    this.zoom = zoom;
    this.show();
  }

  panBy(x: number, y: number): void {
    this.drawing.then((drawing) => drawing.panBy([x, y]));
  }

  /** Waits a moment, so that values that are set together cause only one move. */
  private show(): void {
    this.change ??= this.drawing.then((drawing) => {
      // Cleared first, so that a later setter can schedule another move.
      this.change = null;
      drawing.setView(this.center, this.zoom);
    });
  }
}
