/*
 * Paints one map tile from back to front: land, streets, highways and then names. The zoom decides
 * which of these appear. The helpers share a `Sheet`, which turns degrees into pixels of the tile,
 * and the order matters because later layers cover earlier ones.
 */
import type { Place } from '../../geocoder/places';
import { cities, highways } from './cities';
import type { Colors } from './colors';
import { type Point, Sheet, type TilePosition } from './sheet';
import { paintStreets, writeRoads } from './streets';
import { states } from './states';

export function paintGround(
  context: CanvasRenderingContext2D,
  tile: TilePosition,
  colors: Colors,
  places: Place[],
): void {
  const sheet = new Sheet(context, tile);
  context.fillStyle = colors.abroad;
  // A tile measures 256 units here on any screen, as the caller has already scaled the context.
  context.fillRect(0, 0, 256, 256);
  paintStates(sheet, colors);
  if (sheet.zoom >= 11) {
    // Without the matching `restore`, highways and names would be clipped to the land too.
    context.save();
    clipToLand(sheet);
    paintStreets(sheet, colors, places);
    context.restore();
  }
  if (sheet.zoom >= 6) paintHighways(sheet, colors);
  if (sheet.zoom >= 14) writeRoads(sheet, colors, places);
  if (sheet.zoom >= 4 && sheet.zoom <= 7) writeStates(sheet, colors);
  writeCities(sheet, colors);
}

function paintStates(sheet: Sheet, colors: Colors): void {
  for (const { center, reach, outlines } of states) {
    if (!sheet.isNear(center, reach)) continue;
    sheet.context.beginPath();
    outlines.forEach((outline) => sheet.path(outline));
    sheet.context.fillStyle = colors.land;
    sheet.context.fill();
    sheet.stroke(colors.border, sheet.zoom < 7 ? 1 : 1.5);
  }
}

/**
 * Collects the nearby states in one path before clipping. Clipping state by state would keep only
 * what they have in common.
 */
function clipToLand(sheet: Sheet): void {
  sheet.context.beginPath();
  for (const { center, reach, outlines } of states) {
    if (sheet.isNear(center, reach)) outlines.forEach((outline) => sheet.path(outline));
  }
  sheet.context.clip();
}

function paintHighways(sheet: Sheet, colors: Colors): void {
  // Grows from 1.5 at zoom 6 to 7.5 at zoom 12 and stays at 8 from zoom 13 on.
  const width = Math.min(sheet.zoom - 4.5, 8);
  // Draws all edges first and the fill over them, so that no edge cuts through a crossing.
  for (const [color, edge] of [
    [colors.highwayEdge, 1.5],
    [colors.highway, 0],
  ] as const) {
    sheet.context.beginPath();
    courses.forEach((course) => sheet.path(course));
    sheet.stroke(color, width + edge);
  }
}

/** Highways that run from city to city in long curves. */
const courses = highways.map((names) =>
  names.slice(1).flatMap((name, index) => {
    // `slice(1)` shifts the index, so `names[index]` is the city before `name`.
    const [from, to] = [cities[names[index]], cities[name]];
    return Array.from({ length: 40 }, (_, step): Point => {
      const part = step / 39;
      // Both sines are zero at the two ends, so the curve meets its cities. Halfway it lies 0.05 +
      // 0.012 = 0.062 of the distance aside.
      const aside = 0.05 * Math.sin(part * Math.PI) + 0.012 * Math.sin(part * Math.PI * 5);
      const [north, east] = [to[0] - from[0], to[1] - from[1]];
      return [from[0] + north * part - east * aside * 0.7, from[1] + east * part + north * aside];
    });
  }),
);

function writeStates(sheet: Sheet, colors: Colors): void {
  const style = {
    font: `600 ${sheet.zoom < 5 ? 9 : 11}px ${colors.font}`,
    color: colors.softText,
    halo: colors.land,
  };
  for (const { name, center, reach } of states) {
    // Leaves out names of states that are too small at this zoom: a reach of 2 gives 64 at zoom 5,
    // but 128 at zoom 6.
    if (reach * 2 ** sheet.zoom < 75) continue;
    const [x, y] = sheet.at(center);
    const isTaken = shownCities(sheet).some(([, point]) => {
      const [cityX, cityY] = sheet.at(point);
      // City names start to the right of their dot, so the check is centred 30 pixels to the right
      // of it. On a clash the state's name moves up by 22 pixels.
      return Math.abs(x - cityX - 30) < 80 && Math.abs(y - cityY) < 16;
    });
    sheet.write(name.toUpperCase(), center, { ...style, dy: isTaken ? -22 : 0 });
  }
}

function shownCities({ zoom }: Sheet): [name: string, point: Point][] {
  // The third value of a city is the lowest zoom at which it is shown.
  return Object.entries(cities)
    .filter(([, [, , fromZoom]]) => zoom >= fromZoom)
    .map(([name, [latitude, longitude]]) => [name, [latitude, longitude]]);
}

function writeCities(sheet: Sheet, colors: Colors): void {
  if (sheet.zoom > 13) return;
  const isClose = sheet.zoom > 10;
  const font = `${isClose ? '700 16px' : '500 12px'} ${colors.font}`;
  const style = { font, color: colors.text, halo: colors.halo };
  for (const [name, point] of shownCities(sheet)) {
    if (isClose) {
      sheet.write(name, point, style);
      continue;
    }
    const [x, y] = sheet.at(point);
    sheet.context.beginPath();
    // An end angle of 7 is just over a full turn, which closes the circle.
    sheet.context.arc(x, y, 3, 0, 7);
    sheet.context.fillStyle = colors.text;
    sheet.context.fill();
    sheet.write(name, point, { ...style, dx: 7, align: 'left' });
  }
}
