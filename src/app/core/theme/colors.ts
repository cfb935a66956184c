type Channels = number[];

/** Red, green and blue from 0 to 1; null if the colour has a name, lets something through or isn't one. */
function channels(color: string | null): Channels | null {
  const { style } = document.createElement('i');
  style.color = `${color}`.replace(/^[\da-f]{6}$/i, '#$&');
  // Whatever the CMS holds, the browser writes it as "rgb(56, 128, 255)".
  const written = /^rgb\((\d+), (\d+), (\d+)\)$/.exec(style.color);
  return written && written.slice(1).map((c) => +c / 255);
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

/** White or black, whichever is easier to read on this colour. */
export function contrast(color: string | null): string | null {
  const ground = channels(color);
  return (
    ground && (contrastRatio(ground, [1, 1, 1]) > contrastRatio(ground, [0, 0, 0]) ? '#ffffff' : '#000000')
  );
}

/** Moves the colour towards black or white until text in it can be read on the background. */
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

/** The colour as `rgba()` takes it, such as "56, 128, 255". */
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

/** Changes the lightness in HSL. Hue and saturation stay. */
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
