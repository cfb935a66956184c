type Channels = number[];

/** Red, green and blue from 0 to 1; null for anything but six hexadecimal digits. */
function channels(color: string | null): Channels | null {
  const digits = /^#?([\da-f]{6})$/i.exec(color ?? '')?.[1];
  return digits ? [0, 2, 4].map((at) => parseInt(digits.slice(at, at + 2), 16) / 255) : null;
}

function hex(channels: Channels): string {
  return (
    '#' +
    channels
      .map((c) =>
        Math.round(c * 255)
          .toString(16)
          .padStart(2, '0'),
      )
      .join('')
  );
}

function luminance(channels: Channels): number {
  const [red, green, blue] = channels.map((c) => (c <= 0.04045 ? c / 12.92 : ((c + 0.055) / 1.055) ** 2.4));
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

function contrastRatio(one: Channels, other: Channels): number {
  const [dark, light] = [luminance(one), luminance(other)].sort((a, b) => a - b);
  return (light + 0.05) / (dark + 0.05);
}

/** White on dark colours, black on the others: whichever reads better. */
export function contrast(color: string | null): string | null {
  const ground = channels(color);
  return (
    ground && (contrastRatio(ground, [1, 1, 1]) > contrastRatio(ground, [0, 0, 0]) ? '#ffffff' : '#000000')
  );
}

/** The colour, moved towards black or white as far as text in it needs to be read on the background. */
export function legible(color: string | null, background: string | null): string | null {
  const [from, ground, to] = [channels(color), channels(background), channels(contrast(background))];
  if (!from || !ground || !to) {
    return null;
  }
  let text = from;
  for (let share = 0.1; contrastRatio(text, ground) < 4.5; share += 0.1) {
    text = from.map((c, i) => c + (to[i] - c) * share);
  }
  return hex(text);
}

/** "56, 128, 255", as `rgba()` takes it. */
export function rgb(color: string | null): string | null {
  return (
    channels(color)
      ?.map((c) => Math.round(c * 255))
      .join(', ') ?? null
  );
}

export function shade(color: string | null, ratio: number): string | null {
  return scaleLightness(color, 1 - ratio);
}

export function tint(color: string | null, ratio: number): string | null {
  return scaleLightness(color, 1 + ratio);
}

/** Scales the lightness of HSL; hue and saturation stay. */
function scaleLightness(color: string | null, factor: number): string | null {
  const from = channels(color);
  if (!from) {
    return null;
  }
  const lightness = (Math.max(...from) + Math.min(...from)) / 2;
  const target = Math.min(lightness * factor, 1);
  // At a given saturation the channels keep their proportions around the lightness.
  const room = (l: number) => Math.min(l, 1 - l);
  const spread = room(lightness) && room(target) / room(lightness);
  return hex(from.map((c) => target + (c - lightness) * spread));
}
