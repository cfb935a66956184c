/*
 * Finds CSS filter amounts for a colour by a random search in two stages. Up to three wide runs
 * look for a rough match, and the best of them is the start of a narrow run with smaller steps.
 * Both score their amounts by computing what the filters make of black and comparing that with the
 * target in RGB and HSL. As the steps are random, the same colour can give a different text each
 * time.
 */
import { RGBColor } from './style';

/** Percentages of invert, sepia, saturate, hue-rotate, brightness and contrast. */
type Amounts = number[];
/**
 * Red, green and blue from 0 to 255.
 */
type Channels = number[];

/**
 * Upper limits in the order of the amounts; the lower limit is 0. The 100 for hue-rotate is a full
 * turn.
 */
const bounds: Amounts = [100, 100, 7500, 100, 200, 200];
const hue = 3;

/**
 * CSS filters that turn black into this colour, so that a one-colour picture can take on the brand's colour.
 * They are found by trying random small steps towards it.
 */
export function colorFilter({ r, g, b }: RGBColor): string {
  const target = [r, g, b];

  let wide: Found = { amounts: [], loss: Infinity };
  // A loss of 25 or less is close enough for the narrow search, so further runs are skipped.
  for (let run = 0; run < 3 && wide.loss > 25; run++) {
    const found = search(target, [50, 20, 3750, 50, 100, 100], {
      damping: 5,
      steps: [60, 180, 18000, 600, 1.2, 1.2],
      reach: 15,
      rounds: 1000,
    });
    if (found.loss < wide.loss) wide = found;
  }

  // The better the wide match, the finer the steps: a loss of 9 gives 10, so invert moves by 0.25
  // * 10 = 2.5.
  const step = wide.loss + 1;
  const narrow = search(target, wide.amounts, {
    damping: wide.loss,
    steps: [0.25, 0.25, 1, 0.25, 0.2, 0.2].map((share) => share * step),
    reach: 2,
    rounds: 500,
  });

  // Hue is a percentage of a full turn until here, so 50 becomes 180 degrees.
  const [invert, sepia, saturate, turn, brightness, contrast] = narrow.amounts.map((amount, i) =>
    Math.round(i === hue ? amount * 3.6 : amount),
  );
  return (
    `invert(${invert}%) sepia(${sepia}%) saturate(${saturate}%) ` +
    `hue-rotate(${turn}deg) brightness(${brightness}%) contrast(${contrast}%);`
  );
}

interface Found {
  amounts: Amounts;
  loss: number;
}

interface Search {
  damping: number;
  steps: Amounts;
  reach: number;
  rounds: number;
}

/**
 * Each round moves all six amounts at once, each randomly up or down, so two measurements give a
 * slope for all of them. A step can also make things worse, so the best amounts seen are returned,
 * not the last.
 */
function search(target: Channels, start: Amounts, { damping, steps, reach, rounds }: Search): Found {
  let amounts = start;
  let best: Found = { amounts, loss: Infinity };
  for (let round = 1; round <= rounds; round++) {
    // The trial distance shrinks slowly: a reach of 15 is 7.5 in round 64.
    const distance = reach / round ** (1 / 6);
    const signs = amounts.map(() => (Math.random() < 0.5 ? 1 : -1));
    const lossAt = (side: number) =>
      lossOf(
        amounts.map((amount, i) => amount + side * distance * signs[i]),
        target,
      );
    const slope = (lossAt(1) - lossAt(-1)) / (2 * distance);
    // The growing divisor makes later steps smaller. Multiplying by the sign turns the shared
    // slope into the direction for this amount.
    amounts = amounts.map((amount, i) =>
      withinBounds(amount - (steps[i] / (damping + round)) * slope * signs[i], i),
    );
    const loss = lossOf(amounts, target);
    if (loss < best.loss) best = { amounts, loss };
  }
  return best;
}

/**
 * Hue is a circle and wraps around, so 110 becomes 10 and -10 becomes 90. The other amounts stop
 * at their limits.
 */
function withinBounds(amount: number, i: number): number {
  const bound = bounds[i];
  if (i !== hue) return clamp(amount, bound);
  if (amount > bound) return amount % bound;
  return amount < 0 ? bound + (amount % bound) : amount;
}

function lossOf(amounts: Amounts, target: Channels): number {
  const color = filteredBlack(amounts);
  const distance = (one: number[], other: number[]) =>
    one.reduce((sum, value, i) => sum + Math.abs(value - other[i]), 0);
  return distance(color, target) + distance(hsl(color), hsl(target));
}

/** The colour that black becomes with these filters. */
function filteredBlack([invert, sepia, saturate, turn, brightness, contrast]: Amounts): Channels {
  // The filters must run in the order in which colorFilter writes them, since another order gives
  // another colour. Invert comes first because the matrices and brightness would leave black as it
  // is.
  let color = [0, 0, 0].map(() => clamp((255 * invert) / 100, 255));
  color = multiply(color, sepiaMatrix(sepia / 100));
  color = multiply(color, saturateMatrix(saturate / 100));
  color = multiply(color, hueMatrix((turn * 2 * Math.PI) / 100));
  color = color.map((c) => clamp((c * brightness) / 100, 255));
  return color.map((c) => clamp((c * contrast) / 100 + 255 * (0.5 - (0.5 * contrast) / 100), 255));
}

// The matrices behind the CSS filter functions, as weights of identity, grey and the rest.
const luminance = [0.213, 0.715, 0.072];
const sepiaTone = [
  [0.393, 0.769, 0.189],
  [0.349, 0.686, 0.168],
  [0.272, 0.534, 0.131],
];
const hueTurn = [
  [-0.213, -0.715, 0.928],
  [0.143, 0.14, -0.283],
  [-0.787, 0.715, 0.072],
];

function matrix(cell: (identity: number, row: number, column: number) => number): number[][] {
  return [0, 1, 2].map((row) => [0, 1, 2].map((column) => cell(row === column ? 1 : 0, row, column)));
}

/**
 * An amount of 0 keeps the colour, 1 gives the full sepia tone.
 */
function sepiaMatrix(amount: number): number[][] {
  return matrix((identity, row, column) => identity * (1 - amount) + sepiaTone[row][column] * amount);
}

/**
 * At 0 all rows are the same weights, which gives grey; at 1 the colour stays, and above 1 it gets
 * stronger.
 */
function saturateMatrix(amount: number): number[][] {
  return matrix((identity, _, column) => luminance[column] + (identity - luminance[column]) * amount);
}

function hueMatrix(angle: number): number[][] {
  return matrix(
    (identity, row, column) =>
      luminance[column] +
      (identity - luminance[column]) * Math.cos(angle) +
      hueTurn[row][column] * Math.sin(angle),
  );
}

/**
 * Each row holds the weights of red, green and blue for one channel of the result.
 */
function multiply(color: Channels, rows: number[][]): Channels {
  return rows.map((row) =>
    clamp(
      row.reduce((sum, weight, i) => sum + weight * color[i], 0),
      255,
    ),
  );
}

function clamp(value: number, bound: number): number {
  return Math.min(Math.max(value, 0), bound);
}

/** All three values go from 0 to 100. */
function hsl(color: Channels): number[] {
  const [r, g, b] = color.map((c) => c / 255);
  const max = Math.max(r, g, b);
  const min = Math.min(r, g, b);
  const lightness = (max + min) / 2;
  const range = max - min;
  if (!range) return [0, 0, lightness * 100];

  const sixth =
    max === r ? (g - b) / range + (g < b ? 6 : 0) : max === g ? (b - r) / range + 2 : (r - g) / range + 4;
  return [(sixth / 6) * 100, (range / (1 - Math.abs(2 * lightness - 1))) * 100, lightness * 100];
}
