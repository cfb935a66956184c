import { fittingZoom } from './fitting-zoom';

const columbus = { latitude: 40, longitude: -83 };
const size = { width: 640, height: 384 };

it.each([
  ['nothing else to show', [], Infinity],
  ['the centre itself', [columbus], Infinity],
  // 256 pixels are left on each side, and one degree is 0.711 pixels at zoom 0.
  ['45 degrees to the east', [{ latitude: 40, longitude: -38 }], 3],
  ['a bit more', [{ latitude: 40, longitude: -37.9 }], 2],
  [
    'the farther of two',
    [
      { latitude: 40, longitude: -82 },
      { latitude: 40, longitude: -38 },
    ],
    3,
  ],
  // 128 pixels above and below, and degrees are higher than wide.
  ['a degree to the north', [{ latitude: 41, longitude: -83 }], 7],
])('makes room for %s', (_, points, zoom) => {
  expect(fittingZoom(columbus, points, size)).toBe(zoom);
});
