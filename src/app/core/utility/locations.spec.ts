/*
 * Checks the search through a list of locations and the rounding of distances between them.
 */
import { milesBetween, searchLocations } from './locations';

describe('locations', () => {
  const riverside = { name: 'Riverside', city: 'Columbus', zip: '43215' };
  // This city stands inside an object, and only texts are searched, so "RIVER" doesn't find it.
  // The missing zip is skipped likewise.
  const airport = { name: 'Airport', address: { city: 'River Falls' }, zip: null };

  it.each([
    ['RIVER', [riverside]],
    ['432', [riverside]],
    ['', [riverside, airport]],
    ['nowhere', []],
  ])('finds "%s"', (term, found) => {
    expect(searchLocations([riverside, airport], term)).toEqual(found);
  });

  // A few yards already count as a mile. The last pair lies one degree apart across the 180th
  // meridian, not 359 degrees, so 69.17 becomes 70.
  it('measures in whole miles, rounded up', () => {
    const columbus = { latitude: 39.9612, longitude: -82.9988 };
    expect(milesBetween(columbus, columbus)).toBe(0);
    expect(milesBetween(columbus, { latitude: 39.9612, longitude: -82.9987 })).toBe(1);
    // The length of a degree at the equator is 69.17 miles.
    expect(milesBetween({ latitude: 0, longitude: 179.5 }, { latitude: 0, longitude: -179.5 })).toBe(70);
  });
});
