import { Coordinates } from '@app/integrations/records/coordinates';

/** The whole world at zoom 0, in pixels. Each step doubles it. */
const worldSize = 256;
/** Room for a pin, in pixels. */
const margin = 64;

/** How close a map of this size can be around the centre with all the points in the picture. */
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

/** `distance`: from the centre, as a part of the world. */
function closestZoom(distance: number, length: number): number {
  return Math.log2(Math.max(length / 2 - margin, 1) / (distance * worldSize));
}

/** From 0 to 1, in the Mercator projection. */
function onMap({ latitude, longitude }: Coordinates): { x: number; y: number } {
  const sine = Math.sin((latitude * Math.PI) / 180);
  return { x: longitude / 360 + 0.5, y: 0.5 - Math.log((1 + sine) / (1 - sine)) / (4 * Math.PI) };
}
