/*
 * Checks the zoom tables, the rounding, and the refusal to geocode before the maps have loaded.
 */
import { startApp } from '@testing/start-app';
import { GeoService } from './geo.service';

describe('GeoService', () => {
  let geo: GeoService;
  beforeAll(async () => {
    geo = (await startApp()).inject(GeoService);
  });

  const home = { latitude: 0, longitude: 0 };
  // One degree of latitude is about 69.17 miles, so dividing gives a point that far north of
  // `home`.
  const milesNorth = (miles: number) => ({ latitude: miles / 69.1706, longitude: 0 });

  // NaN is below no limit and gets the farthest zoom.
  it.each([
    [24.9, 11, 11],
    [25.1, 10, 10],
    [50.1, 8, 9],
    [100.1, 6, 8],
    [300.1, 5, 5],
    [NaN, 5, 5],
  ])('shows %s miles at zoom %s, or %s with both pins', (miles, zoom, twoPinZoom) => {
    expect(geo.getZoomLevel(home, milesNorth(miles))).toBe(zoom);
    expect(geo.getTwoPinZoomLevel(home, milesNorth(miles))).toBe(twoPinZoom);
  });

  // Only values above 10 lose their decimals. 2.25 becomes 22.5, then 23, then 2.3.
  it.each([
    [10, 10],
    [10.4, 10],
    [3.14159, 3.1],
    [2.25, 2.3],
    [NaN, NaN],
  ])('rounds %s to %s', (value, rounded) => {
    expect(geo.precisionRound(value, 1)).toBe(rounded);
  });

  it('says that it needs the maps to find an address', async () => {
    await expect(geo.geocode('Columbus')).rejects.toThrow('Google maps not loaded');
  });
});
