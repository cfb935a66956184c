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

it.each`
  dimension  | border      | expected
  ${null}    | ${null}     | ${['110px', '110px', '8px', '8px']}
  ${'wide'}  | ${'circle'} | ${['80px', '110px', '50%', '8px']}
  ${'wider'} | ${'square'} | ${['106.6666666667px', '110px', '0px', '0px']}
`('thumbnails: $dimension, $border', ({ dimension, border, expected }) => {
  const theme = { thumbnail_dimension: dimension, thumbnail_border: border } as ThemeColors;
  const { colors, others, navColors } = toThemeSets(theme, {} as NavbarSettings);
  const variables = themeVariables(colors, others, navColors);
  expect(thumbnails.map((name) => variables[name])).toEqual(expected);
});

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
