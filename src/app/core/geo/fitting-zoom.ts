import { Coordinates } from '@app/records/coordinates';

/** The width of the whole world at zoom 0, in pixels. Each further step doubles it. */
const worldSize = 256;
/** Space for a pin at the edge, in pixels. */
const margin = 64;

/** The closest zoom at which a map of this size shows all points around the centre. */
export function fittingZoom(
  center: Coordinates,
  points: Coordinates[],
  { width, height }: { width: number; height: number },
): number {
  const middle = onMap(center);
  const zooms = points
    .map(onMap)
    .flatMap(({ x, y }) => [
      closestZoom(Math.abs(x - middle.x), width),
      closestZoom(Math.abs(y - middle.y), height),
    ]);
  return Math.max(0, Math.floor(Math.min(...zooms)));
}

/** `distance` is measured from the centre, as a fraction of the world's width. */
function closestZoom(distance: number, length: number): number {
  return Math.log2(Math.max(length / 2 - margin, 1) / (distance * worldSize));
}

/** The position in the Mercator projection, from 0 to 1. */
function onMap({ latitude, longitude }: Coordinates): { x: number; y: number } {
  const sine = Math.sin((latitude * Math.PI) / 180);
  return { x: longitude / 360 + 0.5, y: 0.5 - Math.log((1 + sine) / (1 - sine)) / (4 * Math.PI) };
}
