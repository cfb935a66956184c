/*
 * Sorts the flat theme and navbar records of the CMS into four sets of colours, sizes, shapes and
 * navbar colours. Most values are copied as they are under a shorter or prefixed name. The
 * thumbnail sizes and radii are worked out here from the chosen dimension and border. The sets
 * don't hold CSS variables yet: themeVariables and elementVariables make those from them.
 */
import { FileRecord } from '@app/records/cms/file-record';
import { NavbarSettings } from '@app/records/cms/navbar-settings';
import { ThemeColors } from '@app/records/cms/theme-colors';

/** The colours and fonts that make up a brand's look. Local storage keeps each set under its name. */
export interface ThemeSets {
  colors: BrandColors;
  others: BrandExtras;
  elementStyles: ElementStyles;
  navColors: NavColors;
}

/**
 * Names ending in _txt are text colours and those with hover are for the hovered state. They come
 * from the theme's button fields, so primary_txt is the theme's primary_button_text.
 */
export interface BrandColors {
  primary: string | null;
  secondary: string | null;
  tertiary: string | null;
  light: string | null;
  medium: string | null;
  dark: string | null;
  primary_txt: string | null;
  secondary_txt: string | null;
  primary_hover: string | null;
  secondary_hover: string | null;
  primary_hover_txt: string | null;
  secondary_hover_txt: string | null;
  landing_page_overlay_color: string | null;
  landing_page_overlay_opacity: number | string | null;
  card_background_color: string | null;
  card_text_color: string | null;
}

/**
 * Picked from the CMS record, so that names and types follow it. The four fields are copied
 * unchanged.
 */
export type BrandFonts = Pick<
  ThemeColors,
  'header_font_url' | 'header_font_specifier' | 'paragraph_font_url' | 'paragraph_font_specifier'
>;

/**
 * Widths and heights are plain numbers, to which themeVariables adds px. The radii are texts that
 * carry their own unit, since a circle needs a percentage.
 */
export interface BrandExtras extends BrandFonts {
  thumbnailWidth: number;
  thumbnailHeight: number;
  thumbnailSkeletonWidth: number;
  thumbnailRadius: string;
  thumbnailSkeletonRadius: string;
  background_image: FileRecord | null;
}

/**
 * Taken over without a change or a default; elementVariables turns them into variables.
 */
export interface ElementStyles {
  button_radius: string | null;
  card_radius: string | null;
  input_radius: string | null;
  button_text_transform: string | null;
}

/**
 * Icon and text colours may be empty: themeVariables then derives them from the dark colour and
 * the bar behind them. The button and emphasized colours have no such substitute.
 */
export interface NavColors {
  navbar_background_color: string | null;
  navbar_icon_color: string | null;
  navbar_text_color: string | null;
  navbar_mobile_background_color: string | null;
  navbar_mobile_icon_color: string | null;
  navbar_mobile_text_color: string | null;
  button_color: string | null;
  button_text_color: string | null;
  emphasized_text_color: string | null;
}

/**
 * Keyed by the theme's thumbnail_dimension. The height stays 110, so wide gives 80 by 110; without
 * a dimension found here the width is 110 too.
 */
const thumbnailWidths = { wide: 80, wider: 106.6666666667 };
/**
 * Laid over the default radii of 8px. A circle changes just the picture's radius, so its skeleton
 * keeps 8px, while a square sets both to 0px.
 */
const thumbnailRadii = {
  square: { thumbnailRadius: '0px', thumbnailSkeletonRadius: '0px' },
  circle: { thumbnailRadius: '50%' },
};

/**
 * The radii for the border must be spread after the 8px defaults, or the defaults would win. A
 * theme without a border spreads nothing and keeps them. Fields that a record lacks are passed on
 * as undefined.
 */
export function toThemeSets(theme: ThemeColors, navbar: NavbarSettings): ThemeSets {
  return {
    colors: {
      primary: theme.primary_color,
      secondary: theme.secondary_color,
      tertiary: theme.tertiary_color,
      light: theme.light_color,
      medium: theme.medium_color,
      dark: theme.dark_color,
      primary_txt: theme.primary_button_text,
      secondary_txt: theme.secondary_button_text,
      primary_hover: theme.primary_button_hover,
      secondary_hover: theme.secondary_button_hover,
      primary_hover_txt: theme.primary_button_hover_text,
      secondary_hover_txt: theme.secondary_button_hover_text,
      landing_page_overlay_color: theme.landing_page_overlay_color,
      landing_page_overlay_opacity: theme.landing_page_overlay_opacity,
      card_background_color: theme.card_background_color,
      card_text_color: theme.card_text_color,
    },
    others: {
      thumbnailWidth: (theme.thumbnail_dimension && thumbnailWidths[theme.thumbnail_dimension]) || 110,
      thumbnailHeight: 110,
      thumbnailSkeletonWidth: 60,
      thumbnailRadius: '8px',
      thumbnailSkeletonRadius: '8px',
      ...(theme.thumbnail_border && thumbnailRadii[theme.thumbnail_border]),
      header_font_url: theme.header_font_url,
      header_font_specifier: theme.header_font_specifier,
      paragraph_font_url: theme.paragraph_font_url,
      paragraph_font_specifier: theme.paragraph_font_specifier,
      background_image: theme.background_image,
    },
    elementStyles: {
      button_radius: theme.button_radius,
      card_radius: theme.card_radius,
      input_radius: theme.input_radius,
      button_text_transform: theme.button_text_transform,
    },
    navColors: {
      navbar_background_color: navbar.background_color,
      navbar_icon_color: navbar.icon_color,
      navbar_text_color: navbar.text_color,
      navbar_mobile_background_color: navbar.mobile_background_color,
      navbar_mobile_icon_color: navbar.mobile_icon_color,
      navbar_mobile_text_color: navbar.mobile_text_color,
      button_color: navbar.button_color,
      button_text_color: navbar.button_text_color,
      emphasized_text_color: navbar.emphasized_text_color,
    },
  };
}
