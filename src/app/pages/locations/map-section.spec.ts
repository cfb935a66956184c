/*
 * Checks which zoom, center and markers mapSectionOf picks for few, many and private restaurants.
 * Points differ only in latitude, so one number is enough to name the expected center.
 */
import { GeoService } from '@app/core/geo/geo.service';
import { Coordinates } from '@app/records/coordinates';
import { Location } from '@app/records/location';
import { startApp } from '@testing/start-app';
import { mapSectionOf } from './map-section';

/** Restaurants on a line to the north, each a bit more than seven miles from the next. */
const restaurants = (count: number, isPrivate = false) =>
  Array.from({ length: count }, (_, index) => ({ address: at(40 + index / 10), isPrivate }) as Location);
const at = (latitude: number): Coordinates => ({ latitude, longitude: -83 });

const searched = at(39.9);
const position = at(39);

// The columns are the name, the restaurants, the searched address, the last point, the zoom and
// the center's latitude. One public and ten private restaurants make eleven, which is over the
// limit of ten, so the center lies midway between the device at 39 and the first restaurant at 40,
// which is 39.5.
it.each<[string, Location[], Coordinates | null, Coordinates | null, number, number | null]>([
  ['no restaurant', [], searched, position, 10, null],
  ['private ones only', restaurants(3, true), searched, position, 10, null],
  ['a few, around the address', restaurants(10), searched, position, 8, 39.9],
  ['a few, around the device', restaurants(2), null, position, 8, 39],
  ['one, without any point', restaurants(1), null, null, 11, 40],
  [
    'private ones count for the limit of ten',
    [...restaurants(1), ...restaurants(10, true)],
    searched,
    position,
    9,
    39.5,
  ],
  ['many, the device and the nearest', restaurants(11), searched, position, 9, 39.5],
  ['many, an address alone', restaurants(11), searched, null, 8, 40],
])('shows %s', async (_, locations, searchedPoint, lastPoint, zoom, latitude) => {
  const geo = (await startApp()).inject(GeoService);
  const section = mapSectionOf(locations, searchedPoint, lastPoint, geo);
  // A null latitude passes through && and so expects a null center.
  expect(section).toMatchObject({ zoom, center: latitude && at(latitude) });
  expect(section.markers).toHaveLength(locations.filter(({ isPrivate }) => !isPrivate).length);
});
