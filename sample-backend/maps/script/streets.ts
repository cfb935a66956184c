/*
 * Invents streets, parks and rivers from sines and multiples of fixed distances. Shapes depend on
 * degrees rather than on the tile, so that neighbouring tiles agree. `paintStreets` lays down
 * parks, rivers and streets in that order, and `writeRoads` adds names later, once the highways
 * are painted.
 */
import type { Place } from '../../geocoder/places';
import type { Colors } from './colors';
import { type Point, Sheet } from './sheet';

/** The distance between the widest streets, in degrees. Each closer zoom halves it. */
const widest = 0.04;

/** Draws a slightly curved grid of streets with parks, and a river through every town. */
export function paintStreets(sheet: Sheet, colors: Colors, places: Place[]): void {
  if (sheet.zoom >= 12) paintParks(sheet, colors);
  for (const { road, latitude, longitude } of places) {
    // A place without a road counts as a town. Its river runs 1.5 degrees north and south, hence
    // the same margin.
    if (!road && sheet.isNear([latitude, longitude], 1.5)) paintRiver(sheet, colors, [latitude, longitude]);
  }
  // One level of streets at zoom 11, and six from zoom 16 on.
  const levels = Math.min(sheet.zoom - 10, 6);
  for (const [color, edge] of [
    [colors.streetEdge, 1.5],
    [colors.street, 0],
  ] as const) {
    // Goes from the narrowest streets to the widest, so that wide ones end up on top.
    for (let level = levels - 1; level >= 0; level--) {
      // At zoom 14, level 0 is 5 wide and level 3 is 5 * 0.4 = 2. Level 5 would come to 0, so the
      // minimum of 1.2 applies.
      const width = Math.max((sheet.zoom - 9) * (1 - level * 0.2), 1.2);
      sheet.context.beginPath();
      for (const street of streets(sheet, widest / 2 ** level)) sheet.path(street);
      sheet.stroke(color, width + edge);
    }
    if (sheet.zoom < 14) continue;
    // Known roads are 6 wide at zoom 14, one more than the widest street.
    for (const road of roadsNear(sheet, places)) sheet.line(courseOf(road), color, sheet.zoom - 8 + edge);
  }
}

/** Draws the roads that the address search knows. */
export function writeRoads(sheet: Sheet, colors: Colors, places: Place[]): void {
  const style = { font: `500 12px ${colors.font}`, color: colors.text, halo: colors.street };
  for (const { road, latitude, longitude } of roadsNear(sheet, places)) {
    // Repeats the name along the road, within the ends that `courseOf` gives it.
    for (const offset of [-0.009, 0.003, 0.015]) sheet.write(road!, [latitude, longitude + offset], style);
  }
}

function roadsNear(sheet: Sheet, places: Place[]): Place[] {
  // The margin is larger than the 0.024 degrees that a road extends from its house.
  return places.filter(({ road, latitude, longitude }) => road && sheet.isNear([latitude, longitude], 0.05));
}

/** Roads run east from their first house. */
function courseOf({ latitude, longitude }: Place): Point[] {
  return [
    [latitude, longitude - 0.018],
    [latitude, longitude + 0.024],
  ];
}

function streets(sheet: Sheet, step: number): Point[][] {
  // The projection stretches latitudes, so a step of 0.75 makes blocks look square at about 41
  // degrees north.
  const latitudes = steps(sheet.south, sheet.north, step * 0.75);
  const longitudes = steps(sheet.west, sheet.east, step);
  const stretch = (sheet.east - sheet.west) / 6;
  const alongLatitude = steps(sheet.south, sheet.north, stretch);
  const alongLongitude = steps(sheet.west, sheet.east, stretch);
  return [
    ...latitudes.map((latitude) => alongLongitude.map((longitude) => bend(latitude, longitude))),
    ...longitudes.map((longitude) => alongLatitude.map((latitude) => bend(latitude, longitude))),
  ];
}

/** The multiples of `by` in a range, and a few beyond its ends. */
function steps(from: number, to: number, by: number): number[] {
  // A range from 0.05 to 0.09 by 0.02 starts at index 2 - 2 = 0 and has 5 + 3 - 0 = 8 entries,
  // from 0 to 0.14.
  const first = Math.floor(from / by) - 2;
  return Array.from({ length: Math.ceil(to / by) + 3 - first }, (_, index) => (first + index) * by);
}

function bend(latitude: number, longitude: number): Point {
  return [latitude + 0.006 * Math.sin(longitude * 9), longitude + 0.007 * Math.sin(latitude * 11)];
}

function paintParks(sheet: Sheet, colors: Colors): void {
  const side = widest / 4;
  sheet.context.beginPath();
  for (const latitude of steps(sheet.south, sheet.north, side * 0.75)) {
    for (const longitude of steps(sheet.west, sheet.east, side)) {
      const chance = Math.abs(
        Math.sin(Math.round(latitude * 400) * 127.1 + Math.round(longitude * 300) * 311.7),
      );
      // Keeps roughly 6 blocks in 100 as parks.
      if ((chance * 43758.5) % 1 > 0.06) continue;
      // Corners are bent like the streets, so parks fit between those of level 2, which are also
      // 0.01 degrees apart.
      const corner = (up: number, right: number) =>
        bend(latitude + up * side * 0.75, longitude + right * side);
      sheet.path([corner(0, 0), corner(1, 0), corner(1, 1), corner(0, 1)]);
    }
  }
  sheet.context.fillStyle = colors.park;
  sheet.context.fill();
}

function paintRiver(sheet: Sheet, colors: Colors, [latitude, longitude]: Point): void {
  const course = Array.from({ length: 601 }, (_, index): Point => {
    const offset = (index - 300) / 200;
    return [
      latitude + offset,
      longitude - 0.02 + 0.012 * Math.sin(offset * 42) + 0.03 * Math.sin(offset * 8),
    ];
  });
  // The river is 3 wide at zoom 11 and 17 at zoom 14, as it nearly doubles with each zoom like the
  // land around it.
  sheet.line(course, colors.water, 2 ** (sheet.zoom - 10) + 1);
}
