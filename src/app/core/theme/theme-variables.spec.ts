/*
 * Checks the CSS variables that come out of CMS records, going through toThemeSets so that both
 * steps are covered together. The cases are about values the code derives: thumbnail sizes, a
 * restaurant's navbar, texts that must be readable on the page or its cards, and substitutes for
 * missing navbar colours.
 */
import { NavbarSettings } from '@app/records/cms/navbar-settings';
import { ThemeColors } from '@app/records/cms/theme-colors';
import { toThemeSets } from './theme-sets';
import { conceptVariables, themeVariables } from './theme-variables';

const thumbnails = [
  '--thumbnail-width',
  '--thumbnail-height',
  '--thumbnail-radius',
  '--thumbnail-skeleton-radius',
];

/**
 * Tests name just the fields they are about. The others arrive as undefined, which the colour
 * functions answer with null.
 */
function variablesOf(theme: Partial<ThemeColors>, navbar: Partial<NavbarSettings> = {}) {
  const { colors, others, navColors } = toThemeSets(theme as ThemeColors, navbar as NavbarSettings);
  return themeVariables(colors, others, navColors);
}

it.each`
  dimension  | border      | expected
  ${null}    | ${null}     | ${['110px', '110px', '8px', '8px']}
  ${'wide'}  | ${'circle'} | ${['80px', '110px', '50%', '8px']}
  ${'wider'} | ${'square'} | ${['106.6666666667px', '110px', '0px', '0px']}
`('thumbnails: $dimension, $border', ({ dimension, border, expected }) => {
  const variables = variablesOf({ thumbnail_dimension: dimension, thumbnail_border: border });
  expect(thumbnails.map((name) => variables[name])).toEqual(expected);
});

// White reads best on #00721f, so it becomes the wide navbar's background, and black is then the
// contrast for its icons. The mobile navbar has the second colour itself.
it('puts a restaurant’s dark second colour on a white navbar with black icons', () => {
  expect(conceptVariables('#ffce00', '#00721f', '#ffffff')).toMatchObject({
    '--ion-color-primary': '#ffce00',
    '--ion-color-primary-txt': '#000000',
    '--nav-background-color': '#ffffff',
    '--nav-icon-color': '#000000',
    '--nav-mobile-background-color': '#00721f',
    '--nav-mobile-icon-color': '#ffffff',
  });
});

// The cards of #5f5f5f would be light enough for black text, so the accent is measured against the
// page itself. For #222222 it is measured against the lighter card.
it.each`
  page         | which                         | accent       | field        | scheme
  ${'#fbf7f0'} | ${'is light'}                 | ${'#a63f1b'} | ${'#fbf7f0'} | ${'light'}
  ${'#222222'} | ${'is dark'}                  | ${'#ca8c76'} | ${'#ffffff'} | ${'dark'}
  ${'#5f5f5f'} | ${'has cards for black text'} | ${'#edd9d1'} | ${'#ffffff'} | ${'dark'}
`('texts, card and date fields can be read on a page that $which', ({ page, accent, field, scheme }) => {
  const variables = variablesOf({ primary_color: '#a63f1b', light_color: page });
  expect(variables).toMatchObject({
    '--ov-accent-text': accent,
    '--ov-light': field,
    '--ov-color-scheme': scheme,
  });
  expect(conceptVariables('#a63f1b', '#00721f', page)['--ov-accent-text']).toBe(accent);
});

// An empty text counts as missing, just like null. The dark colour #eeeeee is readable on black
// but has to go 60 percent towards black on white, which gives #5f5f5f. Without a bar there is
// nothing to measure against.
it.each`
  own          | bar          | expected
  ${'#ffce00'} | ${'#ffffff'} | ${'#ffce00'}
  ${''}        | ${'#000000'} | ${'#eeeeee'}
  ${null}      | ${'#ffffff'} | ${'#5f5f5f'}
  ${null}      | ${null}      | ${null}
`('the navbar’s texts: $own on $bar', ({ own, bar, expected }) => {
  const variables = variablesOf(
    { dark_color: '#eeeeee' },
    { background_color: bar, icon_color: own, mobile_background_color: bar, mobile_text_color: own },
  );
  expect(variables).toMatchObject({ '--nav-icon-color': expected, '--nav-mobile-text-color': expected });
});
