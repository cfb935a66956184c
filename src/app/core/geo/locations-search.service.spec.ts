/*
 * Tests the search from the provider's answer to a validated address, and the distances from
 * storing to sorting. Both tests start the app, so the real services work together.
 */
import { remembered } from '@app/core/storage/remembered';
import { Location } from '@app/records/location';
import { startApp } from '@testing/start-app';
import { LocationsSearchService } from './locations-search.service';

/**
 * Latitude 0 does no harm here, as `findDistance()` checks only the restaurant's own position.
 */
const point = { latitude: 0, longitude: -83 };

function restaurant(locationID: string, miles: number): Location {
  return { locationID, address: { latitude: miles / 69.1706, longitude: -83 } } as Location;
}

it.each([
  ['418 Tannery Street', { address1: '418 Tannery Street', city: 'Columbus' }],
  ['Vancouver', { city: 'Vancouver', state: 'British Columbia' }],
])('finds %s through the service of the platform', async (text, expected) => {
  const search = (await startApp()).inject(LocationsSearchService);

  const [place] = await search.getProvider('talvik')!.search(text);
  const result = search.addressResultToAddressSearch('talvik', place)!;

  expect(result.addressComponents).toMatchObject(expected);
  expect(search.validateAddress(result)).toBe(true);
  expect(search.validateAddress({ ...result, addressComponents: null })).toBe(false);
});

it('keeps the distances, and sorts by them', async () => {
  const search = (await startApp()).inject(LocationsSearchService);
  // A restaurant at 0 miles has latitude 0, which counts as having no position, just like NaN.
  const restaurants = [NaN, 0, 12.46, 9.96, 3.44, 3.1].map((miles) => restaurant(`at ${miles}`, miles));

  search.storeLocationDistances(restaurants, point);

  const stored = restaurants.map(({ locationID }) => remembered.distanceTo(locationID).get());
  // 12.46 is above 10 and becomes 12, while 9.96 is rounded to one decimal, which gives 10.
  expect(stored).toEqual([null, null, 12, 10, 3.4, 3.1]);
  // Restaurants without a distance count as infinitely far and keep their given order, so "at NaN"
  // stays before "at 0".
  expect(search.sortIndividualLocations(restaurants).map(({ locationID }) => locationID)).toEqual([
    'at 3.1',
    'at 3.44',
    'at 9.96',
    'at 12.46',
    'at NaN',
    'at 0',
  ]);
});
