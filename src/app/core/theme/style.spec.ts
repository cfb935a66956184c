/*
 * Checks the text colour for a background, the rgb() notation, the quoting of addresses and the
 * splash screen's background, including what stands in for missing or unreadable input.
 */
import { cssUrl, rgbCss, splashScreenBackground, textColor } from './style';

describe('styles', () => {
  // 128 is the first brightness that gets black text, so #808080 and #7f7f7f lie on either side.
  it.each([
    ['#fff', 'black'],
    ['#000000', 'white'],
    ['#808080', 'black'],
    ['#7f7f7f', 'white'],
    ['red', 'black'],
    ['#00000000', 'black'],
    [null, 'black'],
  ])('finds a text colour for %s', (background, color) => expect(textColor(background)).toBe(color));

  it.each([
    ['#A63F1b', 'rgb(166, 63, 27)'],
    ['a63f1b', 'rgb(166, 63, 27)'],
    ['#fff', 'rgb(0, 0, 0)'],
  ])('writes %s as rgb()', (color, css) => expect(rgbCss(color)).toBe(css));

  it('quotes addresses', () => expect(cssUrl('/a".png')).toBe(String.raw`url("/a\".png")`));

  // An undefined colour becomes white, whereas null leaves the colour out.
  it.each([
    ['/icon.png', '#123456', "url('/icon.png') center / 2048px 2048px no-repeat, #123456"],
    ['/icon.png', null, "url('/icon.png') center / 2048px 2048px no-repeat"],
    [null, undefined, '#FFFFFF'],
    [null, null, ''],
  ])('puts %s on the splash screen, over %s', (address, color, background) =>
    expect(splashScreenBackground(address, color)).toBe(background),
  );
});
