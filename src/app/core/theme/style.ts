/*
 * Builds the CSS texts for colours and backgrounds from CMS values. Colours pass through a check
 * for six hexadecimal digits before they are split into channels, and unreadable ones end in null
 * or a fixed fallback. Backgrounds put a gradient above the picture, as the first layer in CSS
 * lies on top.
 */
import { rgb } from './colors';
import { ThemeColors } from '@app/records/cms/theme-colors';

type Text = string | null | undefined;

export interface RGBColor {
  r: number;
  g: number;
  b: number;
}

/** Quoted like JSON, which CSS understands, so that no address can end the quotes early. */
export function cssUrl(address: string): string {
  return `url(${JSON.stringify(address)})`;
}

/** Null unless the text has six hexadecimal digits. */
export function toRGB(color: Text): RGBColor | null {
  // The check comes first because rgb() would also take short forms and rgb() notation.
  const channels = rgb(sixDigits(color));
  if (!channels) return null;
  const [r, g, b] = channels.split(', ').map(Number);
  return { r, g, b };
}

/**
 * Falls back to black, also for a short form such as #fff.
 */
export function rgbCss(color: Text): string {
  return `rgb(${rgb(sixDigits(color)) ?? '0, 0, 0'})`;
}

function sixDigits(color: Text): string | null {
  return /^#?[\da-f]{6}$/i.exec(color ?? '')?.[0] ?? null;
}

/** The colour that is easier to read on this background. */
export function textColor(background: Text): 'black' | 'white' {
  if (!background?.startsWith('#')) return 'black';
  // Doubles the digits of a short form, so #fa0 becomes #ffaa00 and passes the check in toRGB.
  const color = toRGB(background.replace(/^#(.)(.)(.)$/, '#$1$1$2$2$3$3'));
  // The weights add up to 1000, so brightness runs from 0 to 255, like the channels.
  const brightness = color && (299 * color.r + 587 * color.g + 114 * color.b) / 1000;
  return brightness === null || brightness >= 128 ? 'black' : 'white';
}

export function radialGradient(theme: Pick<ThemeColors, 'primary_color' | 'tertiary_color'>): string {
  return `radial-gradient(52.6% 88.88% at 81.67% 77.59%, ${theme.tertiary_color} 0%, ${theme.primary_color} 100%)`;
}

/** The picture, darkened behind the reward's text. */
export function rewardCardBackground(address: Text): string {
  if (!address) return 'var(--ion-color-primary)';
  const dark = (opacity: number) => `rgba(var(--ion-color-dark-rgb), ${opacity})`;
  const shade = `linear-gradient(90.49deg, ${dark(0.8)} 10.51%, ${dark(0.463412)} 62.07%, ${dark(0)} 95.99%)`;
  return `${shade}, ${cssUrl(address)} center / cover`;
}

export function rewardsBackground(address: Text): string {
  const shade = (to: string) =>
    `linear-gradient(90deg, rgba(var(--ion-color-dark-rgb), 0.9), rgba(var(--ion-color-${to}-rgb), 0.9))`;
  // Without a picture, the gradient runs to the primary colour instead of the secondary.
  return address ? `${shade('secondary')}, ${cssUrl(address)} center / cover` : shade('primary');
}

export function splashScreenBackground(address: Text, color: string | null = '#FFFFFF'): string {
  const image = address && `url('${address}') center / 2048px 2048px no-repeat`;
  // Drops a missing picture or colour, so that no stray comma is left.
  return [image, color].filter(Boolean).join(', ');
}
