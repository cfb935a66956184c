const ground = 'var(--ion-background-color)';
const ink = (percent: number) => `color-mix(in srgb, var(--ion-text-color) ${percent}%, ${ground})`;

const mixtures = {
  abroad: ink(9),
  land: ink(4),
  border: ink(20),
  street: `color-mix(in srgb, white 75%, ${ground})`,
  streetEdge: ink(13),
  highway: `color-mix(in srgb, var(--ion-color-tertiary, #e9b44c) 38%, ${ground})`,
  highwayEdge: `color-mix(in srgb, var(--ion-color-tertiary, #e9b44c) 70%, ${ink(20)})`,
  water: `color-mix(in srgb, #6aa9cf 42%, ${ground})`,
  park: `color-mix(in srgb, #6fa860 26%, ${ground})`,
  text: ink(78),
  softText: ink(48),
  halo: ink(3),
};

export type Colors = Record<keyof typeof mixtures | 'font', string>;

/** Reads the brand's colours in a format that a canvas accepts. */
export function readColors(element: HTMLElement): Colors {
  const probe = element.appendChild(document.createElement('i'));
  // If guests want less motion, the app gives every element a short transition, and the colour would be read
  // too early.
  probe.style.transition = 'none';
  const resolve = (mixture: string) => {
    probe.style.color = mixture;
    return getComputedStyle(probe).color;
  };
  const colors = Object.entries(mixtures).map(([name, mixture]) => [name, resolve(mixture)]);
  const font = getComputedStyle(document.body).fontFamily;
  probe.remove();
  return { ...Object.fromEntries(colors), font };
}
