/*
 * Turns the brand's theme sets, or a restaurant's two colours, into CSS variables by name. Both
 * ways share palette and withRgb for the colour families and textGround for the surface that
 * accent texts are measured against. The colour functions give null for a colour they can't read,
 * and that null is passed on, so the style sheets' default applies. Nothing is written to the page
 * here; callers get a plain object.
 */
import { contrast, legible, rgb, shade, tint } from './colors';
import { BrandColors, BrandExtras, ElementStyles, NavColors } from './theme-sets';

/** CSS variables by name. If a value is null, the default of the style sheets is used. */
export type StyleVariables = Record<string, string | null>;

/**
 * The same for every brand. As text, success and danger are still adjusted to the page by legible.
 */
const fixedColors = { success: '#00721F', warning: '#ffce00', danger: '#f04141' };

/**
 * Navbar icons and texts use the CMS colour if there is one, also when it is hard to read.
 * Otherwise the dark colour is moved until it is legible on that bar, separately for the wide and
 * the mobile one, as their backgrounds can differ.
 */
export function themeVariables(
  colors: BrandColors,
  others: BrandExtras,
  navColors: NavColors,
): StyleVariables {
  const { primary, secondary, tertiary, dark, medium, light } = colors;
  // The accent, danger and success texts all have to be readable on this one surface.
  const ground = textGround(light);
  // A page is dark if white is easier to read on it than black. A missing page colour counts as
  // light.
  const isDark = contrast(light) === '#ffffff';
  const { navbar_background_color: navbar, navbar_mobile_background_color: mobileNavbar } = navColors;
  return {
    '--ion-color-base': light,
    '--ion-color-contrast': dark,
    '--ion-background-color': light,
    '--ion-text-color': dark,
    '--ion-toolbar-background-color': contrast(light),
    '--ion-toolbar-text-color': contrast(dark),
    '--ion-item-background-color': contrast(light),
    '--ion-item-text-color': contrast(dark),
    ...palette({ primary, secondary, tertiary, dark, medium, light, ...fixedColors }, 0.5),
    ...withRgb({
      'primary-txt': colors.primary_txt,
      'secondary-txt': colors.secondary_txt,
      'primary-hover': colors.primary_hover,
      'secondary-hover': colors.secondary_hover,
      'primary-hover-txt': colors.primary_hover_txt,
      'secondary-hover-txt': colors.secondary_hover_txt,
      'card-background-color': colors.card_background_color,
      'card-text-color': colors.card_text_color,
    }),
    '--ov-accent-text': legible(primary, ground),
    '--ov-danger-text': legible(fixedColors.danger, ground),
    '--ov-success-text': legible(fixedColors.success, ground),
    '--ov-light': isDark ? '#ffffff' : light,
    '--ov-color-scheme': isDark ? 'dark' : 'light',
    '--thumbnail-radius': others.thumbnailRadius,
    '--thumbnail-skeleton-radius': others.thumbnailSkeletonRadius,
    '--thumbnail-width': `${others.thumbnailWidth}px`,
    '--thumbnail-height': `${others.thumbnailHeight}px`,
    '--nav-background-color': navbar,
    '--nav-icon-color': navColors.navbar_icon_color || legible(dark, navbar),
    '--nav-text-color': navColors.navbar_text_color || legible(dark, navbar),
    '--nav-mobile-background-color': mobileNavbar,
    '--nav-mobile-icon-color': navColors.navbar_mobile_icon_color || legible(dark, mobileNavbar),
    '--nav-mobile-text-color': navColors.navbar_mobile_text_color || legible(dark, mobileNavbar),
    '--nav-button-color': navColors.button_color,
    '--nav-button-text-color': navColors.button_text_color,
    '--nav-emphasized-text-color': navColors.emphasized_text_color,
  };
}

/**
 * No colours are involved, so the values go through as they are.
 */
export function elementVariables(styles: ElementStyles): StyleVariables {
  return {
    '--cms-btn-radius': styles.button_radius,
    '--cms-card-radius': styles.card_radius,
    '--cms-input-radius': styles.input_radius,
    '--button-text-transform': styles.button_text_transform,
  };
}

/** The variables of a restaurant with its own colours, on the brand's page colour. */
export function conceptVariables(primary: string, secondary: string, page: string): StyleVariables {
  const onPrimary = contrast(primary);
  // Either white or black. It is the text colour on the second colour and also the wide navbar's
  // background, so a light second colour gives a black navbar with white icons.
  const onSecondary = contrast(secondary);
  return {
    ...palette({ primary, secondary }, 0.15),
    ...withRgb({
      'primary-txt': onPrimary,
      'secondary-txt': onSecondary,
      'primary-hover': shade(primary, 0.15),
      'secondary-hover': shade(secondary, 0.15),
      'primary-hover-txt': onPrimary,
      'secondary-hover-txt': onSecondary,
      'card-background-color': primary,
      'card-text-color': onPrimary,
    }),
    '--ov-accent-text': legible(primary, textGround(page)),
    '--nav-background-color': onSecondary,
    '--nav-icon-color': contrast(onSecondary),
    '--nav-text-color': contrast(onSecondary),
    '--nav-mobile-background-color': secondary,
    '--nav-mobile-icon-color': onSecondary,
    '--nav-mobile-text-color': onSecondary,
    '--nav-button-color': primary,
    '--nav-button-text-color': onPrimary,
    '--nav-emphasized-text-color': primary,
  };
}

/**
 * What texts in the brand's colours have to be legible on: the cards of a dark page, since they are lighter, unless
 * they need black words. Everywhere else, the page.
 */
function textGround(page: string | null): string | null {
  // For #222222 the card is #333333, where white is easier to read, so the card counts. For
  // #5f5f5f the card would need black words, so the page counts. A null page gives null throughout
  // and is returned as null.
  const card = tint(page, 0.5);
  return contrast(card) === '#ffffff' ? card : page;
}

/**
 * Makes six variables for each name. The ratio says how far shade and tint go: 0.5 halves the
 * lightness of #3880ff to #00389c, while 0.15 takes off 15 percent.
 */
function palette(colors: StyleVariables, ratio: number): StyleVariables {
  const variables: StyleVariables = {};
  for (const [name, color] of Object.entries(colors)) {
    variables[`--ion-color-${name}`] = color;
    // Bare channels such as "56, 128, 255" let a style sheet add its own opacity with rgba().
    variables[`--ion-color-${name}-rgb`] = rgb(color);
    variables[`--ion-color-${name}-contrast`] = contrast(color);
    // For a null colour, contrast gives null and rgb passes it on, so all six variables are null
    // together.
    variables[`--ion-color-${name}-contrast-rgb`] = rgb(contrast(color));
    variables[`--ion-color-${name}-shade`] = shade(color, ratio);
    variables[`--ion-color-${name}-tint`] = tint(color, ratio);
  }
  return variables;
}

/**
 * For colours that already have a fixed role, such as text or hover, and so need no contrast,
 * shade or tint of their own.
 */
function withRgb(colors: StyleVariables): StyleVariables {
  const variables: StyleVariables = {};
  for (const [name, color] of Object.entries(colors)) {
    variables[`--ion-color-${name}`] = color;
    variables[`--ion-color-${name}-rgb`] = rgb(color);
  }
  return variables;
}
