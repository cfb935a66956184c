import { type Coords, GridLayer } from 'leaflet';
import type { Place } from '../../geocoder/places';
import { readColors } from './colors';
import { paintGround } from './ground';

/** Draws the land in the brand's colours, so that no pictures are needed. */
export async function groundLayer(element: HTMLElement): Promise<GridLayer> {
  const answer = await fetch('/api/maps/places.json');
  const places: Place[] = await answer.json();
  // The brand's own font may still be loading.
  await document.fonts.ready;
  const colors = readColors(element);

  class GroundLayer extends GridLayer {
    protected override createTile({ x, y, z }: Coords): HTMLElement {
      const tile = document.createElement('canvas');
      const size = 256 * devicePixelRatio;
      tile.width = tile.height = size;
      const context = tile.getContext('2d')!;
      context.scale(devicePixelRatio, devicePixelRatio);
      paintGround(context, { x, y, zoom: z }, colors, places);
      return tile;
    }
  }
  return new GroundLayer();
}
