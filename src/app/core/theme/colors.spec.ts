/*
 * Runs four colour functions over the same list of inputs, then checks how far a text colour is
 * moved for a background. Inputs that aren't opaque, plain colours must give null from all four.
 */
import { contrast, legible, rgb, shade, tint } from './colors';

// A colour, the text colour on it, its channels, then the colour half as light and half as light again.
it.each([
  ['#3880ff', '#000000', '56, 128, 255', '#00389c', '#d4e3ff'],
  ['#00721F', '#ffffff', '0, 114, 31', '#003910', '#00ab2f'],
  ['808080', '#000000', '128, 128, 128', '#404040', '#c0c0c0'],
  ['#ffffff', '#000000', '255, 255, 255', '#808080', '#ffffff'],
  ['#000000', '#ffffff', '0, 0, 0', '#000000', '#000000'],
  ['#38f', '#000000', '51, 136, 255', '#004099', '#cce1ff'],
  ['rgb(0, 114, 31)', '#ffffff', '0, 114, 31', '#003910', '#00ab2f'],
  ['rgba(0, 114, 31, 0.5)', null, null, null, null],
  ['red', null, null, null, null],
  ['rgb(var(--ember))', null, null, null, null],
  [null, null, null, null, null],
])('%s', (color, ...expected) => {
  expect([contrast(color), rgb(color), shade(color, 0.5), tint(color, 0.5)]).toEqual(expected);
});

// The first is readable already. The second goes halfway to black, 255 to 128 and 206 to 103, and
// the third 30 percent of the way to white.
it('changes a text colour only as far as it must to be read', () => {
  expect(legible('#a63f1b', '#ffffff')).toBe('#a63f1b');
  expect(legible('#ffce00', '#ffffff')).toBe('#806700');
  expect(legible('#00721f', '#1a1a1a')).toBe('#4d9c62');
});
